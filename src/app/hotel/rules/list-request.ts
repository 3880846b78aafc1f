import { figure } from '@app/shared/optional-parts';
import { HotelQueryModel } from '../hotel-query.models';
import { SearchHotelModel } from '../hotel.models';

const NEVER_SENT = { starAndPrices: null, locationAreas: null, ranks: null, filters: null, City: null };

/** The panels whose filters were part of the list request. */
export const choicesIn = (asked: HotelQueryModel = {}) => ({
  isRanks: !!asked.Orderby,
  isStarPrice: !!(asked.BeginPrice || asked.Stars?.length || asked.Categories?.length),
  isLocationAreas: !!asked.Geos?.length,
  isFilters: [asked.Brands, asked.Themes, asked.Services, asked.Facilities].some((ids) => ids?.length),
});

/** The fields that the requests for the list and for a hotel's rooms have in common. */
export function stayFields(search: SearchHotelModel, travelformid: string) {
  return {
    CityCode: search.destinationCity?.Code,
    BeginDate: search.checkInDate,
    EndDate: search.checkOutDate,
    IsLoadDetail: true,
    Tag: search.tag,
    hotelType: search.hotelType,
    travelformid,
  };
}

function placeOf({ myPosition, searchText }: SearchHotelModel) {
  const place = [myPosition?.Text ? myPosition : null, searchText].find(
    (point) => figure(point?.Lat) && figure(point?.Lng),
  );
  return place && { Lat: place.Lat, Lng: place.Lng };
}

export function hotelListData(query: HotelQueryModel, search: SearchHotelModel, travelformid: string) {
  const { searchText } = search;
  return {
    ...query,
    ...NEVER_SENT,
    ...stayFields(search, travelformid),
    // The server reads the stars from `Categories`.
    Categories: query.Stars?.length ? query.Stars : (query.Categories ?? null),
    Stars: null,
    ...(query.HotelId && { SearchKey: '' }),
    ...(searchText && { SearchKey: searchText.Text, HotelId: searchText.Value || undefined }),
    ...placeOf(search),
  };
}
