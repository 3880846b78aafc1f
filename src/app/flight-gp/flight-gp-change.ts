import { Injectable, inject } from '@angular/core';
import { BookingAdapter, FlightChangeStart } from '@app/flight/flight-change';
import { FlightChangeEvent } from '@app/order/components/order-card/order-card.models';
import { FlightGpService } from './flight-gp.service';

/** Starts the change of a GP ticket: as for a domestic ticket, but with the GP booking state. */
@Injectable({ providedIn: 'root' })
export class FlightGpChangeStart {
  private readonly flightChange = inject(FlightChangeStart);
  private readonly service = inject(FlightGpService);
  private readonly booking: BookingAdapter = {
    service: this.service,
    hold: (entry) => this.service.setPassengerBookInfoGpSource([entry]),
  };

  begin(wish: FlightChangeEvent): Promise<void> {
    return this.flightChange.begin(wish, this.booking);
  }
}
