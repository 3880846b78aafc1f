import { SearchTrainModel, TrainPassengerBookInfo } from '../train.models';
import { leavesToday } from './train-offers';

/** The days that a range change allows: up to the day of the old ticket. On that day itself, the date is fixed. */
export function exchangeDays({ IsRangeExchange }: SearchTrainModel, entries: readonly TrainPassengerBookInfo[]) {
  const { ticket, rangeExchangeDateTip } = entries.at(0)?.exchangeInfo ?? {};
  const tripDate = (IsRangeExchange && ticket?.OrderTrainTrips?.[0]?.StartTime) || '';
  return { tripDate, endDate: tripDate.slice(0, 10), isFixed: leavesToday(tripDate), tip: rangeExchangeDateTip };
}
