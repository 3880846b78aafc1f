import { AppHelper } from '@app/core/app-helper/app-helper';
import type { HotelSearchText, HotelType } from '@app/hotel/hotel.models';
import type { Stay } from '@app/hotel/rules/stay';
import type { CountryEntity, TrafficlineEntity } from '@app/tmc/models/place.models';

export interface InterHotelDestination extends Partial<TrafficlineEntity> {
  Code: string;
  CityEnglishName?: string;
  CountryName?: string;
  DestinationAreaTypeName?: string;
}

export interface InterHotelSearchCondition extends Stay {
  adultCount: number;
  /** An age of 0 is under one year. */
  children: { age: number }[];
  hotelType: HotelType;
  /** The guests' nationality. */
  country?: CountryEntity;
  destinationCity?: InterHotelDestination;
  searchText?: HotelSearchText | null;
  tag?: string;
}

export const initialCondition = (): InterHotelSearchCondition => ({
  checkInDate: AppHelper.getAddDaysDate(4),
  checkOutDate: AppHelper.getAddDaysDate(5),
  adultCount: 2,
  children: [],
  hotelType: 'normal',
  country: { Name: '中国', EnglishName: 'China', Code: 'CN' },
  destinationCity: {
    CityCode: 'US1576',
    CityEnglishName: '',
    CityName: '奥兰多',
    Code: 'US15760001',
    CountryCode: 'US',
    CountryName: '美国(Usa)',
    DestinationAreaType: 7,
    DestinationAreaTypeName: '北美洲',
    EnglishName: 'Orlando',
    Initial: 'ALD',
    IsHot: false,
    Name: '奥兰多',
    Nickname: '奥兰多',
    Pinyin: 'aolanduo',
    Tag: 'InternationalHotel',
    Country: { Name: '美国', EnglishName: 'Usa', Code: 'US' },
  },
});
