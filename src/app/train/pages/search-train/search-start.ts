import { Params } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { datePart } from '@app/shared/calendar/days';
import { SearchTrainModel, TrainPassengerBookInfo, TrainStationEntity } from '../../train.models';

const notPast = (day?: string) => (AppHelper.isDay(day) && day >= AppHelper.getChinaDate() ? day : undefined);

/** The day that the form shows first: from the old ticket, a travel application or the last search. Today if it has passed. */
export function startDay(
  model: SearchTrainModel,
  entries: readonly TrainPassengerBookInfo[],
  lastSearched?: string,
): string {
  const oldStart = entries.find(({ exchangeInfo }) => exchangeInfo)?.exchangeInfo?.ticket?.OrderTrainTrips?.[0]
    ?.StartTime;
  const today = AppHelper.getChinaDate();
  if (oldStart) return domesticTimeStamp(oldStart) >= Date.now() ? oldStart.slice(0, 10) : today;
  return notPast(model.isLocked || model.isExchange ? model.Date : lastSearched) ?? today;
}

/** The journey from a travel application's link. Undefined if a city has no station. */
export function journeyOf(
  { FromCityCode, ToCityCode, StartDate }: Params,
  stations: readonly TrainStationEntity[],
): SearchTrainModel {
  const [fromCity, toCity] = [FromCityCode, ToCityCode].map((code) =>
    stations.find(({ CityCode }) => String(CityCode) === code),
  );
  const day = notPast(datePart(String(StartDate).replaceAll('.', '-')));
  return fromCity && toCity ? { fromCity, toCity, ...(day && { Date: day }) } : {};
}
