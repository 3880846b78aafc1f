import { Injectable, inject } from '@angular/core';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { askBeforeRemoving } from '@app/tmc/passengers/selected-passengers';
import { FlightService } from './flight.service';

/** Lets the user add and remove passengers without leaving a flight page. */
@Injectable({ providedIn: 'root' })
export class FlightPassengerPicker {
  private readonly overlays = inject(Overlays);
  private readonly pageScope = inject(PageScope);
  private readonly flightService = inject(FlightService);

  /** Resolves when the picker has closed, and tells whether anybody was added or removed. */
  async open(): Promise<boolean> {
    const before = this.entryIds();
    const picker = await this.pageScope.keep(
      import('@app/tmc/pages/select-passenger/select-flight-passenger.component'),
    );
    await this.overlays.openModal(picker.SelectFlightPassengerComponent, {
      isOpenPageAsModal: true,
      forType: FlightHotelTrainType.Flight,
      removeitem: askBeforeRemoving(this.flightService.removePassengerBookInfo),
    });
    return this.entryIds() !== before;
  }

  private entryIds(): string {
    return String(this.flightService.getPassengerBookInfos().map(({ id }) => id));
  }
}
