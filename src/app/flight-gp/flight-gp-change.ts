import { Injectable, inject } from '@angular/core';
import { FlightChangeStart } from '@app/flight/flight-change';
import { FlightChangeEvent } from '@app/order/components/order-card/order-card.models';
import { FlightGpService } from './flight-gp.service';

/** Begins the change of a GP ticket: the domestic steps, on the GP booking state. */
@Injectable({ providedIn: 'root' })
export class FlightGpChangeStart {
  private readonly flightChange = inject(FlightChangeStart);
  private readonly service = inject(FlightGpService);

  begin(wish: FlightChangeEvent): Promise<void> {
    return this.flightChange.begin(wish, {
      service: this.service,
      hold: (entry) => this.service.setPassengerBookInfoGpSource([entry]),
    });
  }
}
