import { figure } from '@app/shared/optional-parts';
import { FlightCabinEntity, FlightFareType, FlightJourneyEntity, FlightSegmentEntity } from '../models/flight.models';
import { addoneday, getHHmm, isStillOnSale, timeStampOf } from './flight-times';

/** Fresh copies of an answer's flights, ready to be shown and sorted. */
export function getFlightSegments(answer?: FlightJourneyEntity): FlightSegmentEntity[] {
  return (answer?.FlightSegments ?? [])
    .filter((flight) => flight.TakeoffTime && flight.ArrivalTime)
    .map((flight) => ({
      ...flight,
      TakeoffTimeStamp: timeStampOf(flight.TakeoffTime),
      ArrivalTimeStamp: timeStampOf(flight.ArrivalTime),
      TakeoffShortTime: getHHmm(flight.TakeoffTime),
      ArrivalShortTime: getHHmm(flight.ArrivalTime),
      AirlineSrc: flight.AirlineSrc?.toLowerCase(),
      AddOneDayTip: addoneday(flight),
    }));
}

/** A list answer with only the flights that can still be bought. */
export function offersOnSale(answer: FlightJourneyEntity, now: number): FlightJourneyEntity {
  const FlightSegments = answer.FlightSegments?.map((flight) => ({ ...flight, ...flight.flightSegment })).filter(
    (flight) => isStillOnSale(flight, now),
  );
  return { ...answer, FlightSegments: getFlightSegments({ FlightSegments }) };
}

/** The fields that a detail response adds to its flight. */
export function detailOf(
  answer: FlightJourneyEntity,
  { Number }: FlightSegmentEntity,
): FlightSegmentEntity | undefined {
  const flight = answer.FlightSegments?.find((other) => other.Number === Number);
  if (!flight || !answer.FlightFares) return undefined;
  const { LowestFare, Tax, PlaneAge, TakeoffOntimeRate, AverageDelay } = flight;
  return {
    LowestFare,
    Tax,
    PlaneAge,
    TakeoffOntimeRate,
    AverageDelay,
    FlightDynamicPlaneType: flight.PlaneTypeDescribe || flight.PlaneType,
    Cabins: answer.FlightFares.filter((cabin) => cabin.FlightNumber === Number),
  };
}

/** Compares the time, too, because a flight has the same number every day. */
export const isSameFlight = (one: FlightSegmentEntity, other: FlightSegmentEntity) =>
  one.Number === other.Number && timeStampOf(one.TakeoffTime) === timeStampOf(other.TakeoffTime);

export const isAgreementFare = (cabin?: FlightCabinEntity) => Number(cabin?.FareType) === FlightFareType.Agreement;

function sortBy(flights: FlightSegmentEntity[], field: 'LowestFare' | 'TakeoffTimeStamp', isAscending: boolean) {
  const direction = isAscending ? 1 : -1;
  // A flight without the figure goes last in both directions.
  const rank = (flight: FlightSegmentEntity) => direction * Number(flight[field]) || Number.MAX_SAFE_INTEGER;
  return flights.sort((one, other) => rank(one) - rank(other));
}

/** Sorts in place; flights of one price keep their order in both directions. */
export const sortByPrice = (flights: FlightSegmentEntity[], isAscending: boolean) =>
  sortBy(flights, 'LowestFare', isAscending);

export const sortByTime = (flights: FlightSegmentEntity[], isAscending: boolean) =>
  sortBy(flights, 'TakeoffTimeStamp', isAscending);

export const cabinsByPrice = (cabins: readonly FlightCabinEntity[] = []) =>
  [...cabins].sort((one, other) => Number(one.SalesPrice ?? Infinity) - Number(other.SalesPrice ?? Infinity));

/** Copies with the price of their cheapest cabin. `isLowestPrice` marks the cheapest flights. */
export function calcLowestPrice(flights: readonly FlightSegmentEntity[]): FlightSegmentEntity[] {
  const prices = flights.map((flight) => Number(cabinsByPrice(flight.Cabins)[0]?.SalesPrice ?? flight.LowestFare));
  const lowest = Math.min(...prices.filter((price) => price > 0));
  return flights.map((flight, index) => ({
    ...flight,
    LowestFare: prices[index] ? String(prices[index]) : figure(flight.LowestFare),
    isLowestPrice: prices[index] === lowest,
  }));
}
