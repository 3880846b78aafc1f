import { Injectable } from '@angular/core';
import { extendedFacade, part } from '@app/core/facade';
import { FlightFacade, withOwnState } from './flight-facade';
import { CheaperFlights } from './state/cheaper-flights';
import { FlightBooking } from './state/flight-booking';
import { FlightFareRules } from './state/flight-fare-rules';
import { ORDINARY_FLIGHTS } from './state/flight-product';

/** The state and the requests of an ordinary domestic flight booking. */
@Injectable({ providedIn: 'root', useFactory: () => withOwnState(ORDINARY_FLIGHTS, () => new FlightService()) })
export class FlightService extends extendedFacade(
  FlightFacade,
  part(CheaperFlights, 'hasCheaperFlight', 'offerCheaperFlight', 'offerCheaperFlightInPlaceOf'),
  part(FlightFareRules, 'showFareRules'),
  part(FlightBooking, 'getInitializeBookDto', 'bookFlight'),
) {}
