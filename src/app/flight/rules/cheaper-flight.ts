import { TripType } from '@app/shared/calendar/calendar.models';
import { FlightBookInfo, FlightPassengerBookInfo } from '../models/flight-choice.models';
import { FlightSegmentEntity, LowerSegmentEntity } from '../models/flight.models';
import { goEntryOf, returnEntryOf } from './flight-entries';
import { canFollow, getHHmm } from './flight-times';

/** Whether the cheaper flight leaves at least an hour between the two legs of a round trip. */
export function fitsOtherLeg(choice: FlightBookInfo, entries: readonly FlightPassengerBookInfo[]): boolean {
  const cheaper = choice.lowerSegmentInfo?.lowestFlightSegment;
  if (!cheaper) return true;
  if (choice.tripType === TripType.returnTrip) return canFollow(cheaper, goEntryOf(entries)?.bookInfo?.flightSegment);
  const returnFlight = returnEntryOf(entries)?.bookInfo?.flightSegment;
  return !returnFlight || canFollow(returnFlight, cheaper);
}

/** Empty when both flights use the same airports. */
export function airportChangeQuestion(chosen: FlightSegmentEntity, cheaper: FlightSegmentEntity): string {
  const changes = [
    chosen.ToAirport !== cheaper.ToAirport &&
      `抵达机场将由【${chosen.ToAirportName}】 变更为 【${cheaper.ToAirportName}】`,
    chosen.FromAirport !== cheaper.FromAirport &&
      `出发机场将由【${chosen.FromAirportName}】 变更为 【${cheaper.FromAirportName}】`,
  ].filter(Boolean);
  return changes.length ? `${changes.join(';')}，是否继续？` : '';
}

export function cheaperFlightQuestion({ Number, TakeoffTime, LowerSegmentRangTime }: LowerSegmentEntity): string {
  const flight = `${Number} ${getHHmm(TakeoffTime)}`;
  return LowerSegmentRangTime
    ? `您指定的航班在差标指定范围${LowerSegmentRangTime}内有更低价航班:${flight},是否预订更低价航班？`
    : `是否预订更低价航班？${flight}`;
}
