import { Methods, method, refuse } from '../protocol';
import { City, internationalCities } from '../world/airports';
import { countries } from '../world/countries';
import { Stay } from '../world/hotel-rooms';
import { Hotel, hotelRecord } from '../world/hotels';
import { seeded } from '../world/seeded';
import { translate } from '../world/translation';
import {
  HotelQuery,
  askedHotel,
  conditionRecords,
  defaultPictures,
  hotelPicks,
  hotelPolicyMethod,
  hotelWithRooms,
  offersFor,
} from './hotels';
import { PageQuery, matching, pageOf } from './lists';

interface Guests {
  AdultCount?: number;
}

interface ListQuery extends HotelQuery, Guests {
  CityCode: string;
  Stars?: string[] | null;
  hotelType?: string;
}

const englishStreets = ['Riverside Drive', 'Skyview Street', 'Ocean Boulevard', 'Meadow Road'];

const pinyinOfCountries: Record<string, string | undefined> = {
  CN: 'zhongguo',
  US: 'meiguo',
  JP: 'riben',
  KR: 'hanguo',
  SG: 'xinjiapo',
  GB: 'yingguo',
  FR: 'faguo',
  DE: 'deguo',
};

/** Such as "US15760001". */
const codeOf = ({ record, number }: City) => `${record.CountryCode}${number}0001`;

/** A travel application names its city by the bare number. */
const cityOf = (code: string) =>
  internationalCities.find((city) => [codeOf(city), city.number].includes(code)) ?? refuse('城市不存在，请重新选择');

function checkGuests({ AdultCount }: Guests): void {
  if (!AdultCount) refuse('至少需要一位成人入住');
}

function summariesOf({ id, name, city }: Hotel) {
  const chance = seeded(`English of hotel ${id}`);
  const town = city.record.EnglishName;
  return [
    { Tag: 'Name', Lang: 'en', Content: translate(name) },
    { Tag: 'Address', Lang: 'en', Content: `${chance.between(1, 300)} ${chance.pick(englishStreets)}, ${town}` },
  ];
}

function destinationRecord(city: City) {
  const { Id, CountryCode } = city.record;
  const country = countries.find(({ Code }) => Code === CountryCode);
  const names = { CountryName: country?.Name, CountryEnName: country?.EnglishName };
  return { Id, Value: codeOf(city), Text: city.name, CountryId: country?.Id, CountryCode, ...names };
}

export const internationalHotelMethods: Methods = {
  'TmcApiInternationalHotelUrl-Home-List': method<ListQuery>(({ data, origin }) => {
    checkGuests(data);
    const Tag = data.hotelType === 'agreement' ? 'Agreement' : undefined;
    const offers = offersFor(cityOf(data.CityCode), { ...data, Tag, Categories: data.Stars });
    const HotelDayPrices = pageOf(offers, data).map(({ hotel, price }) => ({
      ...hotelRecord(hotel, origin),
      HotelSummaries: summariesOf(hotel),
      Variables: JSON.stringify({ AvgPrice: price }),
    }));
    return { HotelDayPrices, DataCount: offers.length, ...defaultPictures(origin) };
  }),

  'TmcApiInternationalHotelUrl-Home-Detail': method<Stay & Guests & { HotelId: string }>((call) => {
    checkGuests(call.data);
    const hotel = askedHotel(call.data.HotelId);
    return { Hotel: { ...hotelWithRooms(call, hotel, call.data), HotelSummaries: summariesOf(hotel) } };
  }),

  'TmcApiInternationalHotelUrl-Home-Policy': hotelPolicyMethod,

  'TmcApiInternationalHotelUrl-Home-SearchHotel': method<PageQuery & { CityCode: string; Keyword?: string }>(
    ({ data }) =>
      pageOf(
        matching(hotelPicks(cityOf(data.CityCode)), data.Keyword, ({ Text }) => [Text]),
        data,
      ),
  ),

  'TmcApiInternationalHotelUrl-Trafficline-Search': method<
    PageQuery & { Name?: string; DestinationAreaTypes?: string }
  >(({ data }) => {
    const areas = data.DestinationAreaTypes?.split(',').filter(Boolean) ?? [];
    const cities = internationalCities.filter(
      ({ record }) => !areas.length || areas.includes(String(record.DestinationAreaType)),
    );
    const found = matching(cities, data.Name, ({ record }) => [record.Name, record.EnglishName, record.Pinyin]);
    return pageOf(found, data).map(destinationRecord);
  }),

  'TmcApiInternationalHotelUrl-Country-GetCoutries': method(() =>
    countries.map((country) => ({ ...country, PinYin: pinyinOfCountries[country.Code] })),
  ),

  'TmcApiInternationalHotelUrl-Condition-Gets': method<{ cityCode: string }>(({ data }) =>
    conditionRecords(cityOf(data.cityCode)),
  ),
};
