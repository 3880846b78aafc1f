import { Params } from '@angular/router';
import { figure } from '@app/shared/optional-parts';
import { FlightDynamicEntity, RouteNamesQuery, SearchDynamicModel, TimeWindowQuery } from './flight-dynamic.models';

/** The server writes the year 1800 or 0001 for "no date". */
const REAL_TIME = /^(?!1800|0001)(\d{4}-\d\d-\d\d)(?:.(\d\d:\d\d))?/;

const STATUS_TONES = new Map([
  ['计划', 'is-done'],
  ['起飞', 'is-done'],
  ['到达', 'is-done'],
  ['延误', 'is-late'],
  ['取消', 'is-late'],
  ['预警', 'is-open'],
]);

// Cut from the text, not parsed as a date: the phone's time zone must not change an airport's local time.
export const dayIn = (time = '') => REAL_TIME.exec(time)?.[1] ?? '';
const clockIn = (time = '') => REAL_TIME.exec(time)?.[2] ?? '';
/** The server sends midnight if it has no estimate. */
const estimateIn = (time?: string) => clockIn(time).replace('00:00', '');

/** A flight record with the texts that the pages show. */
export function viewOf(flight: FlightDynamicEntity) {
  const hasLeft = flight.StatusName === '起飞' || flight.StatusName === '到达';
  return {
    ...flight,
    takeoff: timesOf(flight.PlanTakeoffTime, flight.EstimateTakeoffTime, flight.RealTakeoffTime),
    arrival: timesOf(flight.PlanArrivalTime, flight.EstimateArrivalTime, flight.RealArrivalTime),
    /** Undefined for a status that the app does not know. */
    tone: STATUS_TONES.get(flight.StatusName ?? ''),
    /** Whether the estimated times replace the planned ones. Not for a cancelled flight, which has the same tone. */
    isLate: flight.StatusName === '延误',
    minutesEarly: hasLeft ? Math.max(0, Number(flight.Minute) || 0) : 0,
    planeAge: figure(flight.PlaneAge),
    averageDelay: figure(flight.AverageDelay),
    TakeoffOntimeRate: figure(flight.TakeoffOntimeRate),
  };
}

export type FlightView = ReturnType<typeof viewOf>;

function timesOf(planned?: string, estimated?: string, real?: string) {
  return { day: dayIn(planned), planned: clockIn(planned), estimated: estimateIn(estimated), real: clockIn(real) };
}

export const isFlightNumber = (text: string) => /^[A-Za-z\d]{2}\d{3,4}$/.test(text);

/** The query parameters of the status page that identify one leg of a flight number. */
export const timeWindowOf = ({ takeoff, arrival }: FlightView) => ({
  startTime: takeoff.planned,
  endTime: arrival.planned,
});

/**
 * The request of the status page. Undefined if its query and the search contain too little. `flightNo` is looked up by the cities
 * of the search, `flightNum` and `flightNoN` by their planned times.
 */
export function statusQueryOf(
  query: Params,
  search: SearchDynamicModel,
): RouteNamesQuery | TimeWindowQuery | undefined {
  const { FlightNumber, distinguish, flightNo, flightNum, flightNoN, startTime, endTime } = query;
  const Date = query['Date'] || search.Date;
  const { fromCity, toCity } = search;
  if (query['Date'] && FlightNumber && distinguish) return { Date, FlightNumber, distinguish };
  if (!Date) return undefined;
  if (flightNo) {
    return (
      fromCity && toCity && { Date, FlightNumber: flightNo, distinguish: `${fromCity.CityName},${toCity.CityName}` }
    );
  }
  const number = flightNum || flightNoN;
  return number ? { Date, FlightNumber: number, startDate: startTime, enDate: endTime } : undefined;
}

/** If the request contains city names and the flight has several legs, the last record is for the whole flight. */
export function statusOf(flights: FlightView[], isByRouteNames: boolean) {
  const last = flights.at(-1);
  if (!last) return undefined;
  return {
    banner: last,
    legs: isByRouteNames && flights.length > 1 ? flights.slice(0, -1) : flights,
    flightDynamicPro: isByRouteNames ? last : flights[0],
  };
}
