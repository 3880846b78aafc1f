import { Injectable } from '@angular/core';
import { extendedFront, part } from '@app/core/front-of';
import { FlightFront } from './flight-front';
import { CheaperFlights } from './state/cheaper-flights';
import { FlightBooking } from './state/flight-booking';
import { FlightFareRules } from './state/flight-fare-rules';

/** The state and the requests of an ordinary domestic flight booking. */
@Injectable({ providedIn: 'root' })
export class FlightService extends extendedFront(
  FlightFront,
  part(CheaperFlights, 'hasCheaperFlight', 'offerCheaperFlight', 'offerCheaperFlightInPlaceOf'),
  part(FlightFareRules, 'showFareRules'),
  part(FlightBooking, 'getInitializeBookDto', 'bookFlight'),
) {}
