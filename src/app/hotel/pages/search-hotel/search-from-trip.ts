import { Params } from '@angular/router';
import dayjs from 'dayjs/esm';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { getChinaDate } from '@app/core/app-helper/dates';
import { isSameId } from '@app/core/models/same-id';
import { DATE_FORMAT } from '@app/shared/calendar/calendar.models';
import { datePart } from '@app/shared/calendar/days';
import { HotelCityEntity, SearchHotelModel } from '../../hotel.models';
import { Stay, calcTotalNights } from '../../rules/stay';

/** The changes to the search for a trip of a travel application. The stay moves, and keeps its length. */
export function searchFromTrip(
  { FromCityCode, ToCityCode, StartDate }: Params,
  cities: readonly HotelCityEntity[],
  stay: Stay,
): Partial<SearchHotelModel> {
  const [from, to] = [FromCityCode, ToCityCode].map((code) => cities.find(({ Code }) => isSameId(Code, code)));
  if (!from || !to) return {};
  const place = { destinationCity: { ...to }, myPosition: null };
  const start = datePart(String(StartDate).replaceAll('.', '-'));
  if (!AppHelper.isDay(start)) return place;
  const today = getChinaDate();
  const checkInDate = start < today ? today : start;
  const nights = calcTotalNights(stay.checkInDate, stay.checkOutDate) || 1;
  return { ...place, checkInDate, checkOutDate: dayjs(checkInDate).add(nights, 'day').format(DATE_FORMAT) };
}
