import { SearchTrainModel, TrainPassengerBookInfo } from '../train.models';
import { leavesToday } from './train-offers';

/** How far a range change may move the day: up to that of the old ticket, and on that very day not at all. */
export function exchangeDays({ IsRangeExchange }: SearchTrainModel, entries: readonly TrainPassengerBookInfo[]) {
  const { ticket, rangeExchangeDateTip } = entries.at(0)?.exchangeInfo ?? {};
  const tripDate = (IsRangeExchange && ticket?.OrderTrainTrips?.[0]?.StartTime) || '';
  return { tripDate, endDate: tripDate.slice(0, 10), isFixed: leavesToday(tripDate), tip: rangeExchangeDateTip };
}
