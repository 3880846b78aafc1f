import { Injectable, inject } from '@angular/core';
import { FlightFront } from './flight-front';
import { CheaperFlights } from './state/cheaper-flights';
import { FlightFareRules } from './state/flight-fare-rules';

/** The state and the requests of an ordinary domestic flight booking. */
@Injectable({ providedIn: 'root' })
export class FlightService extends FlightFront {
  private readonly cheaper = inject(CheaperFlights);
  private readonly fareRules = inject(FlightFareRules);

  readonly hasCheaperFlight = this.cheaper.isOffered.bind(this.cheaper);
  readonly offerCheaperFlight = this.cheaper.offer.bind(this.cheaper);
  readonly offerCheaperFlightInPlaceOf = this.cheaper.offerInPlaceOf.bind(this.cheaper);
  readonly showFareRules = this.fareRules.show.bind(this.fareRules);

  readonly getInitializeBookDto = this.booking.initialize.bind(this.booking);
  readonly bookFlight = this.booking.book.bind(this.booking);
}
