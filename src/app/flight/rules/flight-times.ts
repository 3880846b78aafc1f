import { AppHelper } from '@app/core/app-helper/app-helper';
import { dayShiftText } from '@app/shared/calendar/date-texts';
import { FlightSegmentEntity } from '../models/flight.models';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const SALE_ENDS_BEFORE = 45 * MINUTE;

export const dayOf = (time = '') => time.slice(0, 10);
export const getHHmm = (time = '') => time.slice(11, 16);
export const timeStampOf = (time = '') => AppHelper.getDate(time).getTime();

export const addoneday = ({ TakeoffTime, ArrivalTime }: FlightSegmentEntity) => dayShiftText(TakeoffTime, ArrivalTime);

export const isStillOnSale = (flight: FlightSegmentEntity, now: number) =>
  AppHelper.domesticTimeStamp(flight.TakeoffTime) >= now + SALE_ENDS_BEFORE;

/** A return flight leaves an hour after the go flight has landed, at the earliest. */
export const earliestReturnTime = (goFlight: FlightSegmentEntity) => timeStampOf(goFlight.ArrivalTime) + HOUR;

export const canFollow = (flight: FlightSegmentEntity, goFlight?: FlightSegmentEntity) =>
  !goFlight?.ArrivalTime || timeStampOf(flight.TakeoffTime) >= earliestReturnTime(goFlight);
