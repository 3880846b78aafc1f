import { Injectable, inject } from '@angular/core';
import { FlightFront } from './flight-front';
import { CheaperFlights } from './state/cheaper-flights';
import { FlightFareRules } from './state/flight-fare-rules';

/** The state and the requests of an ordinary domestic flight booking. */
@Injectable({ providedIn: 'root' })
export class FlightService extends FlightFront {
  private readonly cheaper = inject(CheaperFlights);
  private readonly fareRules = inject(FlightFareRules);

  readonly hasCheaperFlight = this.cheaper.hasCheaperFlight.bind(this.cheaper);
  readonly offerCheaperFlight = this.cheaper.offerCheaperFlight.bind(this.cheaper);
  readonly offerCheaperFlightInPlaceOf = this.cheaper.offerCheaperFlightInPlaceOf.bind(this.cheaper);
  readonly showFareRules = this.fareRules.showFareRules.bind(this.fareRules);

  readonly getInitializeBookDto = this.booking.getInitializeBookDto.bind(this.booking);
  readonly bookFlight = this.booking.bookFlight.bind(this.booking);
}
