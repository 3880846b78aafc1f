import { TrafficlineEntity } from '../models/place.models';

const hotCity = (name: string, Code: string, spelling: string) => ({
  Code,
  AirportCityCode: Code,
  Name: name,
  Nickname: name,
  CityName: name,
  EnglishName: spelling,
  Pinyin: spelling,
  Tag: 'AirportCity',
  CountryCode: 'CN',
  Description: '',
  IsHot: true,
});

// The default cities of the flight search forms.
export const BEIJING: TrafficlineEntity = {
  ...hotCity('北京', 'BJS', 'Beijing'),
  Id: '9278',
  CityCode: '1101',
  Initial: 'bj',
  Sequence: 2,
};

export const SHANGHAI: TrafficlineEntity = {
  ...hotCity('上海', 'SHA', 'Shanghai'),
  Id: '9260',
  CityCode: '3101',
  Initial: '',
  Sequence: 1,
};

export const HONG_KONG: TrafficlineEntity = {
  ...hotCity('香港国际机场', 'HKG', 'xianggangguojijichang'),
  Id: '2919',
  Tag: 'AirportInternational',
  CityCode: 'HKG',
  CityName: '香港',
  Initial: 'XGGJJC',
  EnglishName: 'HONG KONG INTERNATIONAL APT',
  CountryCode: 'HK',
  Country: { Id: '87', Name: '中国(香港)', Code: 'HK', Sequence: 13 },
  Sequence: 0,
};
