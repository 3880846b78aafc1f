import { Call, Methods, method, refuse } from '../protocol';
import {
  JourneyFare,
  baggageOf,
  cabinCodesOf,
  explanationOf,
  faresOf,
  findJourney,
  findJourneyFare,
  journeyFareRecord,
  journeysOf,
  segmentsOf,
  verdictOnJourney,
} from '../world/international-fares';
import { Route, findRoute, routeRecord, routesOn, segmentRecord } from '../world/international-flights';
import { policies } from '../world/policies';

interface Search {
  /** This field and the next two are lists, separated by commas. */
  Date?: string;
  FromAirport?: string;
  ToAirport?: string;
  VoyageType?: number;
  Cabin?: string;
}

interface Known {
  Id: string;
}

const ROUND_TRIP = 2;
const STALE = '运价不存在，请重新查询';

function legsOf({ data, world }: Call<Search>): Route[][] {
  const { Date: days, FromAirport, ToAirport, VoyageType } = data;
  const [dates, from, to] = [days, FromAirport, ToAirport].map((list) => (list ? list.split(',') : []));
  const [starts, ends] = VoyageType === ROUND_TRIP ? [from.concat(to), to.concat(from)] : [from, to];
  if (!dates.length || dates.length !== starts.length || dates.length !== ends.length)
    refuse('请选择出发城市、到达城市和日期');
  return dates.map((date, leg) =>
    routesOn(date, starts[leg], ends[leg]).filter(({ start }) => start > world.now().getTime()),
  );
}

/** The fares of the requested class and of the better ones. */
function faresIn(routes: Route[], asked = ''): JourneyFare[] {
  const levels = ['Y', 'SY', 'C', 'F'];
  const names = ['ECONOMY', 'PREMIUM_ECONOMY', 'BUSINESS', 'FIRST'];
  const least = Math.max(...names.map((name, rank) => (asked.includes(name) ? rank : 0)));
  return faresOf(routes).filter(({ cabin }) => levels.indexOf(cabin.level) >= least);
}

const policyOf = (id?: string) => Object.values(policies).find(({ Id }) => Id === id);
const fareOf = (fare?: Known) => findJourneyFare(fare?.Id) ?? refuse(STALE);
const segmentRecords = (routes: Route[], origin: string) => segmentsOf(routes).map((one) => segmentRecord(one, origin));

export const internationalFlightMethods: Methods = {
  'TmcApiInternationalFlightUrl-Home-Index': method<Search>((call) => {
    const { data, origin } = call;
    const legs = legsOf(call);
    const fares = journeysOf(legs).flatMap((routes) =>
      faresIn(routes, data.Cabin).slice(0, legs.length > 2 ? 1 : undefined),
    );
    const onSale = new Set(fares.flatMap(({ routes }) => routes));
    return {
      FlightRoutes: legs.flatMap((routes, leg) =>
        routes.filter((route) => onSale.has(route)).map((route) => routeRecord(route, leg)),
      ),
      FlightSegments: segmentRecords([...onSale], origin),
      FlightFares: fares.map(journeyFareRecord),
    };
  }),

  'TmcApiInternationalFlightUrl-Home-Detail': method<{ FlightQuery: string; PolicyId?: string }>(({ data, origin }) => {
    const query: Search & { FlightRoutes: string } = JSON.parse(data.FlightQuery);
    const chosen: Known[] = JSON.parse(query.FlightRoutes);
    const routes = findJourney(chosen.map(({ Id }) => Id)) ?? refuse('航班不存在，请重新查询');
    if (routes.length !== query.Date?.split(',').length) refuse('请为每一程选择航班');
    return {
      FlightRoutes: routes.map(routeRecord),
      FlightSegments: segmentRecords(routes, origin),
      FlightFares: faresIn(routes, query.Cabin).map((fare) => ({
        ...journeyFareRecord(fare),
        Explain: explanationOf(fare),
        IsAllowOrder: verdictOnJourney(fare, policyOf(data.PolicyId)).IsAllowOrder,
      })),
    };
  }),

  'TmcApiInternationalFlightUrl-Home-Check': method<{ FlightFare?: Known; PolicyIds?: string }>(({ data }) => {
    const fare = fareOf(data.FlightFare);
    return { Policy: verdictOnJourney(fare, policyOf(data.PolicyIds)), flightCabinCodeDis: cabinCodesOf(fare) };
  }),

  'TmcApiInternationalFlightUrl-Home-CheckRoutePolicy': method<
    Record<'FlightRoutes' | 'FlightSegments' | 'FlightFares' | 'PolicyIds', string>
  >(({ data }) => {
    const [routes, fares]: Known[][] = [JSON.parse(data.FlightRoutes), JSON.parse(data.FlightFares)];
    return {
      // The policies here limit only the class, so every route is allowed.
      FlightRoutes: routes.map((route) => ({ ...route, IsAllowOrder: true })),
      FlightSegments: JSON.parse(data.FlightSegments),
      FlightFares: fares.map((fare) => {
        const { IsAllowOrder, Message } = verdictOnJourney(fareOf(fare), policyOf(data.PolicyIds));
        return { ...fare, IsAllowOrder, Rules: Message ? { Cabin: Message } : undefined };
      }),
    };
  }),

  'TmcApiInternationalFlightUrl-Home-GetRuleInfo': method<{ Flightfare: string }>(({ data }) => {
    const fare = fareOf(JSON.parse(data.Flightfare));
    const rules = { Explain: explanationOf(fare), FlightFareRules: [{ Bags: baggageOf(fare) }] };
    return { FlightFares: [{ ...journeyFareRecord(fare), ...rules }], FlightFareRules: [] };
  }),

  'TmcApiInternationalFlightUrl-Home-GetStopCities': method<{ FlightSegments: string }>(({ data }) => {
    const asked: Known[] = JSON.parse(data.FlightSegments);
    const stops = asked.flatMap(({ Id }) => findRoute(Id)?.segments.find(({ id }) => id === Id)?.stop ?? []);
    return { FlightStopCities: stops.map((CityName) => ({ CityName, StayTime: '1H10M' })) };
  }),
};
