import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { FlightSegmentEntity } from '../models/flight.models';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const SALE_ENDS_BEFORE = 45 * MINUTE;

export const dayOf = (time = '') => time.slice(0, 10);
export const getHHmm = (time = '') => time.slice(11, 16);
export const timeStampOf = (time = '') => AppHelper.getDate(time).getTime();

/** "+1天" for a flight that lands on the next calendar day; empty for the same day. */
export function addoneday({ TakeoffTime, ArrivalTime }: FlightSegmentEntity): string {
  if (dayOf(ArrivalTime) === dayOf(TakeoffTime)) return '';
  const days = Math.round((timeStampOf(dayOf(ArrivalTime)) - timeStampOf(dayOf(TakeoffTime))) / DAY);
  return days > 0 ? `+${days}${LanguageHelper.getDayTip()}` : '';
}

export const isStillOnSale = (flight: FlightSegmentEntity, now: number) =>
  AppHelper.domesticTimeStamp(flight.TakeoffTime) >= now + SALE_ENDS_BEFORE;

/** A return flight leaves an hour after the go flight has landed, at the earliest. */
export const earliestReturnTime = (goFlight: FlightSegmentEntity) => timeStampOf(goFlight.ArrivalTime) + HOUR;

export const canFollow = (flight: FlightSegmentEntity, goFlight?: FlightSegmentEntity) =>
  !goFlight?.ArrivalTime || timeStampOf(flight.TakeoffTime) >= earliestReturnTime(goFlight);
