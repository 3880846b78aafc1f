import { Figure } from '@app/flight/models/flight.models';
import {
  FlightRouteEntity,
  InternationalFlightFare,
  InternationalFlightListResult,
  InternationalFlightSegment,
} from '../international-flight.models';
import { InternationalFlightTrip } from '../international-search.models';

const DAY = 24 * 60 * 60 * 1000;

export const idOf = ({ Id }: { Id?: string }) => String(Id);
const routeIdsOf = ({ FlightRouteIds = [] }: InternationalFlightFare) => FlightRouteIds.map(String);
const priceOf = ({ SalesPrice }: InternationalFlightFare) => Number(SalesPrice ?? Infinity);

/** Parsed as UTC, so that the phone's time zone cannot change the time. */
const stampOf = (time = '') => Date.parse(`${time.slice(0, 10)}T${time.slice(11, 16) || '00:00'}Z`);

export const chosenRoutes = (trips: readonly InternationalFlightTrip[]): FlightRouteEntity[] =>
  trips.flatMap(({ bookInfo }) => bookInfo?.flightRoute ?? []);

/** The first trip without a route. Undefined if the journey is complete. */
export const openTrip = (trips: readonly InternationalFlightTrip[]) => trips.find(({ bookInfo }) => !bookInfo);

const flightsOf = ({ transferSegments = [] }: FlightRouteEntity) =>
  transferSegments.map(({ Number, TakeoffTime }) => `${Number} ${TakeoffTime}`).join();

/** For routes of two lists, whose ids may differ. */
export const hasSameFlights = (one: FlightRouteEntity, other: FlightRouteEntity) => flightsOf(one) === flightsOf(other);

export function getFlyTime(minutes?: Figure): string {
  const total = Number(minutes);
  return Number.isFinite(total) ? `${Math.trunc(total / 60)}H${total % 60}M` : '';
}

export function getDays(arrivalTime = '', firstTime = ''): number {
  return (stampOf(arrivalTime.slice(0, 10)) - stampOf(firstTime.slice(0, 10))) / DAY || 0;
}

/** The cheapest fare of each route that `routesOf` names; of equal prices the first. */
function cheapestByRoute(
  fares: readonly InternationalFlightFare[],
  routesOf: (ids: string[]) => string[],
): Map<string, InternationalFlightFare> {
  const cheapest = new Map<string, InternationalFlightFare>();
  for (const fare of fares) {
    for (const id of routesOf(routeIdsOf(fare))) {
      const other = cheapest.get(id);
      if (!other || priceOf(fare) < priceOf(other)) cheapest.set(id, fare);
    }
  }
  return cheapest;
}

/** The routes that can follow the chosen ones, each with the cheapest fare for that combination. */
const cheapestAfter = (fares: readonly InternationalFlightFare[], chosen: readonly string[]) =>
  cheapestByRoute(fares, (ids) =>
    chosen.every((id, leg) => ids[leg] === id) ? ids.slice(chosen.length, chosen.length + 1) : [],
  );

/** The cheapest fare with these routes. A single id may be on any leg; several must be the fare's first legs. */
export function getMinPriceFlightFare(fares: readonly InternationalFlightFare[], ids: readonly string[]) {
  const cheapest = ids.length > 1 ? cheapestAfter(fares, ids.slice(0, -1)) : cheapestByRoute(fares, (all) => all);
  return cheapest.get(ids[ids.length - 1]);
}

function segmentFinder(segments: readonly InternationalFlightSegment[] = []) {
  const byId = new Map(segments.map((segment) => [idOf(segment), segment]));
  return ({ FlightSegmentIds = [] }: FlightRouteEntity) => FlightSegmentIds.flatMap((id) => byId.get(String(id)) ?? []);
}

/** The answer with all its routes ready to be shown: fewer changes first, then the earlier. */
export function initFlightRouteSegments(answer: InternationalFlightListResult): InternationalFlightListResult {
  const segmentsOf = segmentFinder(answer.FlightSegments);
  const cheapest = cheapestByRoute(answer.FlightFares ?? [], (ids) => ids);
  const flightRoutesData = (answer.FlightRoutes ?? []).map((route) => {
    const FlightSegments = segmentsOf(route);
    const transferSegments = FlightSegments.map((segment) => ({ ...segment, FlyTime: getFlyTime(segment.Duration) }));
    const first = transferSegments.at(0);
    return {
      ...route,
      FlightSegments,
      transferSegments,
      fromSegment: first && { ...first, TakeoffTimeStamp: stampOf(first.TakeoffTime) },
      toSegment: transferSegments.at(-1),
      isTransfer: transferSegments.length > 1,
      minPriceFlightFare: cheapest.get(idOf(route)),
      addDays: getDays(route.ArrivalTime, route.FirstTime),
      flyTime: getFlyTime(route.Duration),
      vmFares: [],
      isShowFares: false,
    };
  });
  const starts = new Map(flightRoutesData.map((route) => [route, stampOf(route.FirstTime)]));
  flightRoutesData.sort(
    (one, other) =>
      one.FlightSegments.length - other.FlightSegments.length || Number(starts.get(one)) - Number(starts.get(other)),
  );
  return { ...answer, flightRoutesData };
}

/** Gives the routes of a one-way journey the fares that came with the list, the cheapest first. */
export function initFlightRoutesMinPriceFlightFare({
  flightRoutesData = [],
  FlightFares = [],
}: InternationalFlightListResult): void {
  const oneLegFares = FlightFares.filter(({ FlightRouteIds }) => FlightRouteIds?.length === 1);
  const byRoute = new Map(flightRoutesData.map((route) => [idOf(route), route]));
  for (const fare of oneLegFares.sort((one, other) => priceOf(one) - priceOf(other))) {
    const route = byRoute.get(routeIdsOf(fare)[0]);
    if (route) (route.flightFares ??= []).push(fare);
  }
}

/** The routes of the leg after the chosen ones. Fares that a route has for other chosen routes are removed. */
export function initParagraphFlightRoutes(
  { flightRoutesData = [], FlightFares = [], FlightSegments }: InternationalFlightListResult,
  chosen: readonly FlightRouteEntity[],
): FlightRouteEntity[] {
  if (!chosen.length) return flightRoutesData.filter(({ Paragraphs }) => Number(Paragraphs) === 1);
  const ids = chosen.map(idOf);
  const cheapest = cheapestAfter(FlightFares, ids);
  const segmentsOf = segmentFinder(FlightSegments);
  const routes = flightRoutesData.filter((route) => cheapest.has(idOf(route)));
  for (const route of routes.filter(({ pricedAfter }) => pricedAfter !== ids.join())) {
    route.pricedAfter = ids.join();
    route.minPriceFlightFare = cheapest.get(idOf(route));
    route.FlightSegments = segmentsOf(route);
    route.flightFares = route.selectFlightFare = undefined;
    route.isLoadDetail = route.isShowFares = false;
    route.vmFares = [];
  }
  return routes;
}
