import { pictureUrl } from '../pages/pictures';
import { Call, Methods, method, refuse } from '../protocol';
import { City, domesticCities } from '../world/airports';
import { companyOf, findStaff, staffOf } from '../world/companies';
import { Position, amenities, brands, geoRecord, geosOf, kilometresApart } from '../world/hotel-conditions';
import {
  Stay,
  findPlan,
  imageRecords,
  lowestPrice,
  nightsOf,
  roomRecord,
  roomsOf,
  verdictOnPlan,
} from '../world/hotel-rooms';
import {
  FLAGSHIP_COUNT,
  Hotel,
  distanceText,
  findHotel,
  hotelDetailRecords,
  hotelRecord,
  hotelsOf,
  isDomestic,
} from '../world/hotels';
import { DAY, timeText } from '../world/orders';
import { policies } from '../world/policies';
import { PageQuery, matching, pageOf } from './lists';

type Ids = string[] | null;

export interface HotelQuery extends Stay, PageQuery {
  Tag?: string;
  Orderby?: string;
  BeginPrice?: string;
  EndPrice?: string;
  Categories?: Ids;
  Brands?: Ids;
  Themes?: Ids;
  Services?: Ids;
  Facilities?: Ids;
  Geos?: Ids;
  SearchKey?: string;
  HotelId?: string;
  Lat?: string | number;
  Lng?: string | number;
}

interface Offer {
  hotel: Hotel;
  price: number;
  distance?: string;
}

const NEARBY_KILOMETRES = 3;

const orders: Record<string, ((a: Offer, b: Offer) => number) | undefined> = {
  PriceAsc: (a, b) => a.price - b.price,
  PriceDesc: (a, b) => b.price - a.price,
  CategoryAsc: (a, b) => a.hotel.stars - b.hotel.stars,
  CategoryDesc: (a, b) => b.hotel.stars - a.hotel.stars,
};

const cityOf = (code: string) =>
  domesticCities.find(({ number }) => number === code) ?? refuse('城市不存在，请重新选择');

function checkStay(stay: Stay): void {
  if (!stay.BeginDate || !stay.EndDate || !(nightsOf(stay) > 0)) refuse('请选择入住和离店日期');
}

/** All hotels that match the query, on all pages. If it names a place but no sort order, the nearest come first. */
export function offersFor(city: City, query: HotelQuery): Offer[] {
  checkStay(query);
  const geos = geosOf(city).filter(({ Id }) => query.Geos?.includes(Id));
  const point = query.Lat && query.Lng ? { lat: Number(query.Lat), lng: Number(query.Lng) } : undefined;
  const spot: Position | undefined = point ?? geos.find(({ Tag }) => Tag !== 'District');
  const isPlaceName = geosOf(city).some(({ Name }) => Name === query.SearchKey);
  const keyword = query.HotelId || (point && isPlaceName) ? '' : query.SearchKey;
  const wanted = [query.Themes, query.Services, query.Facilities].flatMap((ids) => ids ?? []);
  const allows = (ids: Ids | undefined, id: string) => !ids?.length || ids.includes(id);
  const isThere = (hotel: Hotel) =>
    !geos.length ||
    geos.some((geo) =>
      geo.Tag === 'District' ? geo.Id === hotel.district.Id : kilometresApart(hotel, geo) < NEARBY_KILOMETRES,
    );
  return matching(hotelsOf(city), keyword ?? '', ({ name, address }) => [name, address])
    .filter(({ id }) => !query.HotelId || id === query.HotelId)
    .filter(
      (hotel) =>
        (query.Tag !== 'Agreement' || hotel.isAgreement) && (query.Tag !== 'SpecialPrice' || hotel.isSpecialPrice),
    )
    .filter(({ stars, brand }) => allows(query.Categories, String(Math.floor(stars))) && allows(query.Brands, brand.Id))
    .filter((hotel) => wanted.every((id) => hotel.amenities.some(({ Id }) => Id === id)))
    .filter(isThere)
    .sort((a, b) => (spot ? kilometresApart(a, spot) - kilometresApart(b, spot) : 0))
    .map((hotel) => ({ hotel, price: lowestPrice(hotel, query), distance: spot && distanceText(hotel, spot) }))
    .filter(({ price }) => price >= Number(query.BeginPrice || 0) && price <= Number(query.EndPrice || Infinity))
    .sort(orders[query.Orderby ?? ''] ?? (() => 0));
}

export function hotelWithRooms(call: Call, hotel: Hotel, stay: Stay) {
  checkStay(stay);
  const company = companyOf(call);
  const policy = staffOf(call)?.policy ?? policies.standard;
  const freeBookPolicy = company.settings.HotelSelfPayAmount === '1' && isDomestic(hotel.city) ? policy : undefined;
  return {
    ...hotelRecord(hotel, call.origin),
    Rooms: roomsOf(hotel).map((room) => roomRecord(room, stay, freeBookPolicy)),
    HotelImages: imageRecords(hotel, call.origin),
    HotelDetails: hotelDetailRecords(hotel),
  };
}

export const hotelPicks = (city: City) =>
  hotelsOf(city).map(({ id, name }) => ({ Text: name, Value: id, IsHotel: true, IsAddress: false }));

export const conditionRecords = (city: City) => ({
  Amenities: amenities,
  Brands: brands,
  Geos: geosOf(city).map(geoRecord),
});

export const askedHotel = (id: string) => findHotel(id) ?? refuse('酒店不存在，请重新查询');

export const hotelPolicyMethod = method<{ RoomPlans: string; Passengers: string }>((call) => {
  const asked: (Stay & { Number: string })[] = JSON.parse(call.data.RoomPlans);
  const offers = asked.map((stay) => ({ stay, plan: findPlan(stay.Number) ?? refuse('房型不存在，请重新查询') }));
  return call.data.Passengers.split(',').map((PassengerKey) => {
    const policy = findStaff(companyOf(call), PassengerKey)?.policy;
    return { PassengerKey, HotelPolicies: offers.map(({ plan, stay }) => verdictOnPlan(plan, stay, policy)) };
  });
});

export const defaultPictures = (origin: string) => ({
  HotelDefaultImg: `${origin}/img/default.svg`,
  RoomDefaultImg: pictureUrl(origin, 'room', 'default'),
});

export const hotelMethods: Methods = {
  'TmcApiHotelUrl-Condition-Gets': method<{ cityCode: string }>((call) => ({
    ...conditionRecords(cityOf(call.data.cityCode)),
    Tmc: companyOf(call).settings,
  })),

  'TmcApiHotelUrl-Home-SearchHotel': method<PageQuery & { CityCode: string; Keyword?: string }>(({ data }) => {
    const city = cityOf(data.CityCode);
    const hotels = hotelPicks(city);
    const places = geosOf(city).map(({ Name, lat, lng }) => ({
      Text: Name,
      IsHotel: false,
      IsAddress: true,
      Lat: String(lat),
      Lng: String(lng),
    }));
    const picks = data.Keyword?.trim() ? [...places, ...hotels] : [...hotels, ...places];
    return pageOf(
      matching(picks, data.Keyword, ({ Text }) => [Text]),
      data,
    );
  }),

  'TmcApiHotelUrl-Home-List': method<HotelQuery & { CityCode: string }>(({ data, origin }) => {
    const offers = offersFor(cityOf(data.CityCode), data);
    const HotelDayPrices = pageOf(offers, data).map(({ hotel, price, distance }) => ({
      AvgPrice: price,
      Hotel: { ...hotelRecord(hotel, origin), Distance: distance, Variables: JSON.stringify({ AvgPrice: price }) },
    }));
    return { HotelDayPrices, DataCount: offers.length, ...defaultPictures(origin) };
  }),

  'TmcApiHotelUrl-Home-Detail': method<Stay & { HotelId: string }>((call) => ({
    Hotel: hotelWithRooms(call, askedHotel(call.data.HotelId), call.data),
  })),

  'TmcApiHotelUrl-Home-Policy': hotelPolicyMethod,

  'TmcApiHotelUrl-Home-RecommendHotel': method<{ CityCode: string }>(({ data, origin }) => {
    const city = domesticCities.find(({ number, code }) => [number, code].includes(data.CityCode));
    const tonight = { BeginDate: timeText(Date.now()), EndDate: timeText(Date.now() + DAY) };
    const HotelDayPrices = (city ? hotelsOf(city) : []).slice(0, FLAGSHIP_COUNT).map((hotel) => ({
      Id: hotel.id,
      HotelName: hotel.name,
      HotelFileName: pictureUrl(origin, 'hotel', hotel.id),
      HotelCategory: hotel.grade.toFixed(1),
      HotelAddress: hotel.address,
      Price: lowestPrice(hotel, tonight),
    }));
    return { HotelDayPrices, HotelDefaultImg: defaultPictures(origin).HotelDefaultImg };
  }),
};
