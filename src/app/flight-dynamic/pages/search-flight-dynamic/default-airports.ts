import { TrafficlineEntity } from '@app/tmc/models/place.models';

const AIRPORT = { Tag: 'Airport', CountryCode: 'CN', IsHot: false, Description: '', Initial: '' };

export const DEFAULT_DEPARTURE: TrafficlineEntity = {
  ...AIRPORT,
  Id: '9183',
  Code: 'PEK',
  AirportCityCode: 'BJS',
  CityCode: '1101',
  CityName: '北京首都',
  Name: '首都国际机场',
  Nickname: '北京首都',
  EnglishName: 'Beijing',
  Pinyin: 'Beijing-Capital',
  Sequence: 23,
};

export const DEFAULT_ARRIVAL: TrafficlineEntity = {
  ...AIRPORT,
  Id: '9184',
  Code: 'PVG',
  AirportCityCode: 'SHA',
  CityCode: '3101',
  CityName: '上海',
  Name: '浦东国际机场',
  Nickname: '上海浦东',
  EnglishName: 'Shanghai',
  Pinyin: 'Shanghai',
  Sequence: 22,
};
