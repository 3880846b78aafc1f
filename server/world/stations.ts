import { City, domesticCities } from './airports';
import { Place } from './orders';

export interface Station {
  Code: string;
  Name: string;
  Nickname: string;
  CityName: string;
  CityCode: string;
  EnglishName: string;
  Pinyin?: string;
  Sequence: number;
  IsHot: boolean;
}

/** The last part of a station's name, in pinyin and in English. */
const sides = {
  南: ['nan', 'South'],
  西: ['xi', 'West'],
  东: ['dong', 'East'],
  北: ['bei', 'North'],
  虹桥: ['hongqiao', 'Hongqiao'],
  丰台: ['fengtai', 'Fengtai'],
};
type Side = keyof typeof sides;

/** The code of a city's old central station, and those of its others. The remaining cities get made-up codes. */
const knownCodes: Record<string, [string, Partial<Record<Side, string>>] | undefined> = {
  北京: ['BJP', { 南: 'VNP', 西: 'BXP', 丰台: 'FTP' }],
  上海: ['SHH', { 虹桥: 'AOH', 南: 'SNH' }],
  广州: ['GZQ', { 南: 'IZQ', 东: 'GGQ' }],
  深圳: ['SZQ', { 北: 'IOQ', 东: 'BJQ' }],
  成都: ['CDW', { 东: 'ICW', 南: 'CNW' }],
  杭州: ['HZH', { 东: 'HGH', 西: 'HVU' }],
  武汉: ['WHN', { 东: 'LFN' }],
  西安: ['XAY', { 北: 'EAY' }],
  南京: ['NJH', { 南: 'NKH' }],
  天津: ['TJP', { 南: 'TIP', 西: 'TXP' }],
  济南: ['JNK', { 西: 'JGK' }],
};

function stationsOf({ code, name, number, record }: City, place: number): Station[] {
  const [centralCode, others] = knownCodes[name] ?? [`${code}Z`, { [place % 2 ? '东' : '北']: `${code}G` }];
  const station = (Code: string, side: string, [spelt, english]: string[], index: number): Station => ({
    Code,
    Name: name + side,
    Nickname: name + side,
    CityName: name,
    CityCode: number,
    EnglishName: `${record.EnglishName} ${english}`.trim(),
    // The railway's list has no pinyin for some of the newer stations.
    Pinyin: index && !record.IsHot && place % 5 === 0 ? undefined : record.Pinyin + spelt,
    Sequence: record.Sequence + index,
    IsHot: record.IsHot && index < 2,
  });
  return [
    station(centralCode, '', ['', ''], 0),
    ...Object.entries(others).map(([side, Code], index) => station(Code, side, sides[side as Side], index + 1)),
  ];
}

/** A city's central station comes first, then the one of its fast trains. */
export const railCities = domesticCities.map((city, place) => ({ ...city, stations: stationsOf(city, place) }));

export type RailCity = (typeof railCities)[number];

export const stations = railCities.flatMap((city) => city.stations);

export const cityOfStation = (code: string) =>
  railCities.find((city) => city.stations.some(({ Code }) => Code === code));

export function stationPlace(code: string): Place {
  const station = stations.find(({ Code }) => Code === code);
  if (!station) throw new Error(`no station ${code}`);
  return { city: station.CityName, name: station.Name, code };
}
