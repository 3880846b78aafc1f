import { Methods, method, refuse } from '../protocol';
import {
  Fare,
  FareType,
  Flight,
  fareFees,
  fareRecord,
  faresOnSale,
  feeRule,
  findFare,
  flightRecord,
  transferRule,
} from '../world/flights';
import { DetailSearch, Search, flightFor, flightsFor, punctuality } from './flights';

/** Every flight keeps only two seats of its "M" fare for public servants. */
function asGpFare(fare: Fare): Fare {
  const fareType = fare.fareType === FareType.Agreement ? fare.fareType : FareType.Official;
  return { ...fare, fareType, seats: fare.code === 'M' ? Math.min(fare.seats, 2) : fare.seats };
}

/** The fare that a GP fare record's `Id` stands for, with its flight. */
export function findGpFare(id?: string): { fare: Fare; flight: Flight } | undefined {
  const found = findFare(id);
  return found && { flight: found.flight, fare: asGpFare(found.fare) };
}

/** Line breaks are a backslash and an "n", as the airlines send them. */
export function gpFareRules(fare: Fare) {
  const { hours, change, refund } = fareFees(fare, true);
  return { Change: `${feeRule(hours, change)}\\n${transferRule(fare)}`, Refund: feeRule(hours, refund) };
}

export const gpFlightRecord = (flight: Flight, origin: string) => ({
  ...flightRecord(flight, origin),
  Variables: { SearchDetailArg: flight.id },
});

export function gpFareRecord(fare: Fare, flight: Flight) {
  const record = fareRecord(fare, flight);
  const Variables = { ...record.Variables, ...gpFareRules(fare) };
  return { ...record, TicketPrice: record.SalesPrice, Explain: undefined, Variables };
}

export const flightGpMethods: Methods = {
  'TmcApiFlightGpUrl-Home-Index': method<Search>((call) => ({
    FlightSegments: flightsFor(call).map((flight) => ({
      ...gpFlightRecord(flight, call.origin),
      FlightRule: undefined,
    })),
  })),

  'TmcApiFlightGpUrl-Home-Detail': method<DetailSearch>(({ data, origin }) => {
    const flight = flightFor(data);
    if (data.DetailKey !== flight.id) refuse('航班信息发生改变，请您重新查询');
    return {
      FlightSegments: [{ ...gpFlightRecord(flight, origin), ...punctuality(flight.number) }],
      FlightFares: faresOnSale(flight).map((fare) => gpFareRecord(asGpFare(fare), flight)),
    };
  }),
};
