import { Injectable, inject } from '@angular/core';
import { askBeforeRemoving } from '@app/booking/passengers/selected-passengers';
import { Overlays } from '@app/core/overlay/overlays';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { FlightService } from './flight.service';

/** Lets the user add and remove passengers without leaving a flight page. */
@Injectable({ providedIn: 'root' })
export class FlightPassengerPicker {
  private readonly overlays = inject(Overlays);
  private readonly flightService = inject(FlightService);

  /** Resolves when the picker has closed, and tells whether anybody was added or removed. */
  async open(): Promise<boolean> {
    const before = this.entryIds();
    await this.overlays.openModal(
      import('@app/booking/pages/select-passenger/select-flight-passenger.component').then(
        (m) => m.SelectFlightPassengerComponent,
      ),
      {
        isOpenPageAsModal: true,
        forType: FlightHotelTrainType.Flight,
        removeitem: askBeforeRemoving(this.flightService.removePassengerBookInfo),
      },
    );
    return this.entryIds() !== before;
  }

  private entryIds(): string {
    return String(this.flightService.getPassengerBookInfos().map(({ id }) => id));
  }
}
