import { Call, Methods, method, refuse } from '../protocol';
import { companyOf, findStaff } from '../world/companies';
import { verdictOn } from '../world/flight-verdicts';
import { Flight, fareRecord, fareRules, faresOnSale, findFare, flightRecord, flightsOn } from '../world/flights';
import { timeOf } from '../world/orders';
import { seeded } from '../world/seeded';

export interface Search {
  Date: string;
  FromCode: string;
  ToCode: string;
  FromAsAirport?: boolean;
  ToAsAirport?: boolean;
}

export interface DetailSearch extends Search {
  FlightNumber: string;
  ADTPtcs: number;
  DetailKey?: string;
}

interface FlightsToJudge {
  FlightFares: { Id: string }[];
  FlightSegments: { Number: string }[];
}

export function punctuality(flightNumber: string) {
  const chance = seeded(`punctuality of ${flightNumber}`);
  return {
    PlaneAge: chance.between(8, 140) / 10,
    TakeoffOntimeRate: `${chance.between(72, 99)}%`,
    AverageDelay: chance.between(2, 25),
  };
}

export function flightsFor({ data: search, world }: Call<Search>): Flight[] {
  if (!search.Date || !search.FromCode || !search.ToCode) refuse('请选择出发城市、到达城市和日期');
  return flightsOn(search.Date, search.FromCode, search.ToCode)
    .filter(({ takeoff }) => timeOf(takeoff) > world.now().getTime())
    .filter(({ from }) => !search.FromAsAirport || from.Code === search.FromCode)
    .filter(({ to }) => !search.ToAsAirport || to.Code === search.ToCode);
}

export const flightFor = ({ Date, FromCode, ToCode, FlightNumber }: DetailSearch): Flight =>
  flightsOn(Date, FromCode, ToCode).find(({ number }) => number === FlightNumber) ?? refuse('航班不存在，请重新查询');

export const flightMethods: Methods = {
  'TmcApiFlightUrl-Home-Index': method<Search>((call) => {
    const flights = flightsFor(call);
    return {
      FlightSegments: flights.map((flight) => flightRecord(flight, call.origin)),
      FlightRoutes: flights.map(({ id }) => ({ Id: id, FlightSegmentIds: [id] })),
    };
  }),

  'TmcApiFlightUrl-Home-Detail': method<DetailSearch>(({ data, origin }) => {
    const flight = flightFor(data);
    return {
      FlightSegments: [{ ...flightRecord(flight, origin), ...punctuality(flight.number) }],
      FlightFares: faresOnSale(flight)
        .filter((fare) => fare.seats >= (data.ADTPtcs || 1))
        .map((fare) => fareRecord(fare, flight)),
    };
  }),

  'TmcApiFlightUrl-Home-NewPolicy': method<{ Flights: string; Passengers: string }>((call) => {
    const { FlightFares, FlightSegments }: FlightsToJudge = JSON.parse(call.data.Flights);
    const listed = new Set(FlightSegments.map(({ Number }) => Number));
    const offers = FlightFares.flatMap(({ Id }) => findFare(Id) ?? []);
    return call.data.Passengers.split(',').map((PassengerKey) => {
      const policy = findStaff(companyOf(call), PassengerKey)?.policy;
      const FlightPolicies = offers.map(({ fare, flight, sameDay }) => {
        const others = sameDay.filter(({ number }) => listed.has(number));
        return verdictOn(fare, flight, others, policy);
      });
      return { PassengerKey, FlightPolicies };
    });
  }),

  'TmcApiBookUrl-Flight-GetTravelNDCFlightCabinRuleResult': method<{ FlightCabin?: { Id?: string } }>(({ data }) =>
    fareRules(findFare(data.FlightCabin?.Id)?.fare ?? refuse('舱位不存在，请重新查询')),
  ),
};
