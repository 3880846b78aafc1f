import { pictureUrl } from '../pages/pictures';
import { City, domesticCities, internationalCities } from './airports';
import {
  Condition,
  Geo,
  Position,
  amenities,
  brands,
  geosOf,
  kilometresApart,
  nearest,
  spotNear,
} from './hotel-conditions';
import { nightlyLimit, policies } from './policies';
import { seeded } from './seeded';
import { districtsOf } from './streets';

export interface Hotel extends Position {
  /** The city's number and three figures. */
  id: string;
  city: City;
  name: string;
  address: string;
  phone: string;
  stars: number;
  grade: number;
  /** A night in the plainest room, without breakfast. */
  rate: number;
  roomCount: number;
  brand: Condition;
  amenities: Condition[];
  district: Geo;
  station: Geo;
  isAgreement: boolean;
  isSpecialPrice: boolean;
}

/** Every city's first hotels, which the home page recommends. The first has a plan of every kind and verdict. */
const flagships = [
  { name: '云栖江畔酒店', stars: 4.5, shareOfLimit: 0.7 },
  { name: '槐序雅居酒店', stars: 4, shareOfLimit: 0.8 },
  { name: '听潮商务酒店', stars: 3, shareOfLimit: 0.55 },
  { name: '松间国际大酒店', stars: 5, shareOfLimit: 1.3, roomCount: 40 },
  { name: '晚樱精选酒店', stars: 3.5, shareOfLimit: 0.62 },
  { name: '望岚公馆', stars: 5, shareOfLimit: 1.5 },
];
export const FLAGSHIP_COUNT = flagships.length;

const classes: Record<string, { stars: number[]; percentOfLimit: [number, number]; kinds: string[] }> = {
  Economy: { stars: [1, 2, 2, 2.5], percentOfLimit: [20, 48], kinds: ['酒店', '公寓', '客栈'] },
  Comfort: { stars: [3, 3, 3.5], percentOfLimit: [45, 78], kinds: ['酒店', '商务酒店', '精选酒店'] },
  High: { stars: [4, 4, 4.5], percentOfLimit: [70, 125], kinds: ['酒店', '雅居酒店', '花园酒店'] },
  Luxury: { stars: [5], percentOfLimit: [120, 280], kinds: ['大酒店', '国际大酒店', '公馆'] },
};

/** Hotels at home share a hotline's prefix. */
const callingCodes: Record<string, string | undefined> = Object.fromEntries(
  'HK852 MO853 TW886 JP81 KR82 SG65 TH66 MY60 GB44 FR33 DE49 US1 CA1 AU61 AE971 KZ7 BR55 EG20'
    .split(' ')
    .map((entry) => [entry.slice(0, 2), `+${entry.slice(2)} `]),
);

function hotelsFor(city: City): Hotel[] {
  const geos = geosOf(city);
  // The names of metro stations and hospitals are Chinese, and would not suit a city abroad.
  const unfit = ['District', 'Company', 'Group', ...(isDomestic(city) ? [] : ['Metro', 'Hospital'])];
  const sites = geos.filter(({ Tag }) => !unfit.includes(Tag));
  const limit = nightlyLimit(policies.standard, city);
  const count = isDomestic(city) ? (city.record.IsHot ? 216 : 64) : 45;
  return Array.from({ length: count }, (_, index) => {
    const id = city.number + String(index + 1).padStart(3, '0');
    const chance = seeded(`hotel ${id}`);
    const flagship = flagships.at(index);
    const brand = brands.find(({ Name }) => flagship?.name.startsWith(Name)) ?? chance.pick(brands);
    const { stars, percentOfLimit, kinds } = classes[brand.Tag];
    const site = sites[index % sites.length];
    const spot = spotNear(site, 0.8, id);
    const district = nearest(geos, 'District', spot);
    const streets = districtsOf(city).find(({ name }) => name === district.Name)?.streets ?? [];
    const rate = limit * (flagship?.shareOfLimit ?? chance.between(...percentOfLimit) / 100);
    return {
      id,
      city,
      ...spot,
      name: flagship ? city.name + flagship.name : `${brand.Name}${chance.pick(kinds)}（${city.name}${site.Name}店）`,
      address: `${district.Name}${chance.pick(streets).name}${chance.between(1, 300)}号`,
      phone: `${callingCodes[city.record.CountryCode] ?? '400-'}555-${chance.between(1000, 9999)}`,
      stars: flagship?.stars ?? chance.pick(stars),
      grade: chance.between(flagship ? 45 : 37, 49) / 10,
      rate: Math.round(rate / 10) * 10 - 2,
      roomCount: flagship?.roomCount ?? (flagship ? 6 : chance.between(3, 6)),
      brand,
      amenities: amenities.filter(() => chance.chance(flagship ? 0.7 : 0.45)),
      district,
      station: nearest(geos, 'Metro', spot),
      isAgreement: index % 4 === 0,
      isSpecialPrice: index % 5 === 2,
    };
  });
}

export const isDomestic = (city: City) => domesticCities.includes(city);
const hotelsByCity = new Map<City, Hotel[]>();

export function hotelsOf(city: City): Hotel[] {
  const hotels = hotelsByCity.get(city) ?? hotelsFor(city);
  hotelsByCity.set(city, hotels);
  return hotels;
}

export function findHotel(id = ''): Hotel | undefined {
  const city = [...domesticCities, ...internationalCities].find(({ number }) => number === id.slice(0, -3));
  return city && hotelsOf(city).find((hotel) => hotel.id === id);
}

export function distanceText(hotel: Hotel, spot: Position): string {
  const kilometres = kilometresApart(hotel, spot);
  return kilometres < 1 ? `${Math.round(kilometres * 100) * 10}米` : `${kilometres.toFixed(1)}公里`;
}

export function hotelRecord(hotel: Hotel, origin: string) {
  const picture = pictureUrl(origin, 'hotel', hotel.id);
  return {
    Id: hotel.id,
    Name: hotel.name,
    Address: hotel.address,
    Phone: hotel.phone,
    CityCode: hotel.city.number,
    Category: String(hotel.stars),
    Grade: hotel.grade,
    Lat: String(hotel.lat),
    Lng: String(hotel.lng),
    FileName: picture,
    FullFileName: picture,
  };
}

export function hotelDetailRecords(hotel: Hotel) {
  const chance = seeded(`details of hotel ${hotel.id}`);
  // The metro's stations have Chinese names.
  const station = isDomestic(hotel.city) ? hotel.station : nearest(geosOf(hotel.city), 'RailwayStation', hotel);
  const entry = (Tag: string, Name: string, Description: string) => ({ Tag, Name, Description });
  const offered = (tag: string, title: string) =>
    hotel.amenities.filter(({ Tag }) => Tag === tag).map(({ Name }) => entry(tag, title, Name));
  return [
    entry('ArrivalTime', '入住时间', '14'),
    entry('DepartureTime', '离店时间', '12'),
    entry('EstablishmentDate', '开业时间', `${chance.between(2008, 2022)}年`),
    ...offered('Facility', '酒店设施'),
    ...offered('Service', '酒店服务'),
    entry(
      'IntroEditor',
      '酒店简介',
      `<p>酒店位于${hotel.district.Name}，闹中取静，出行便利。</p><p>客房配有办公桌与高速网络，前台全天候服务，适合商务出行。</p>`,
    ),
    entry(
      'Traffic',
      '周边交通',
      `距${station.line ? `地铁${station.line}` : ''}${station.Name}约${distanceText(hotel, station)}。`,
    ),
  ];
}
