import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { LanguageHelper } from '@app/core/language/language-helper';
import { clockText } from '@app/shared/calendar/date-texts';
import { TrainEntity, TrainSeatEntity } from '../train.models';

const DAY = 24 * 60 * 60 * 1000;

const secondsOf = (time?: string) => Math.floor(domesticTimeStamp(time) / 1000) || 0;

/** Whether a train leaves on the day that it is now in China, wherever the phone is. */
export function leavesToday(startTime = ''): boolean {
  const sinceMidnight = Date.now() - domesticTimeStamp(startTime.slice(0, 10));
  return sinceMidnight >= 0 && sinceMidnight < DAY;
}

export const isOnSale = ({ Count }: TrainSeatEntity) => Number(Count) > 0;

/** The day on which a train leaves, as "YYYY-MM-DD". */
export const travelDayOf = (train?: TrainEntity) => train?.StartTime?.slice(0, 10) ?? '';

export function addoneday({ ArriveDays }: TrainEntity): string {
  return Number(ArriveDays) > 0 ? `+${ArriveDays}${LanguageHelper.getDayTip()}` : '';
}

/** A train of the server with the fields that the screens read. */
export function asListed(train: TrainEntity): TrainEntity {
  return {
    ...train,
    StartTimeStamp: secondsOf(train.StartTime),
    ArrivalTimeStamp: secondsOf(train.ArrivalTime),
    AddOneDayTip: addoneday(train),
    StartShortTime: clockText(train.StartTime),
    ArrivalShortTime: clockText(train.ArrivalTime),
    isHasSeats: !!train.Seats?.some(isOnSale),
  };
}

/** Cheapest first, sold out or not. */
export function seatsByPrice(train?: TrainEntity): TrainSeatEntity[] {
  return [...(train?.Seats ?? [])].sort((a, b) => (Number(a.SalesPrice) || 0) - (Number(b.SalesPrice) || 0));
}
