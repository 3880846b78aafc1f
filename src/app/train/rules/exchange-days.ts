import { AppHelper } from '@app/core/app-helper/app-helper';
import { SearchTrainModel, TrainPassengerBookInfo } from '../train.models';

/** How far a range change may move the day: up to that of the old ticket, and on that very day not at all. */
export function exchangeDays(
  { IsRangeExchange }: SearchTrainModel,
  entries: readonly TrainPassengerBookInfo[],
  today = AppHelper.getAddDaysDate(),
) {
  const { ticket, rangeExchangeDateTip } = entries.at(0)?.exchangeInfo ?? {};
  const tripDate = (IsRangeExchange && ticket?.OrderTrainTrips?.[0]?.StartTime) || '';
  const endDate = tripDate.slice(0, 10);
  return { tripDate, endDate, isFixed: endDate === today, tip: rangeExchangeDateTip };
}
