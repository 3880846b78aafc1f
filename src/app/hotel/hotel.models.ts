import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

/** One guest of a hotel booking, at home or abroad. */
export type HotelPassengerBookInfo = PassengerBookInfo;

export interface HotelCityEntity {
  Code: string;
  CityCode: string;
  Name: string;
  CityName: string;
}

export interface SearchHotelModel {
  checkInDate: string;
  checkOutDate: string;
  destinationCity?: HotelCityEntity;
}
