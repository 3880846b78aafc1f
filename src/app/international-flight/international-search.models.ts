import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { InternationalTripBookInfo } from './international-flight.models';

export enum FlightVoyageType {
  OneWay = 1,
  GoBack = 2,
  MultiCity = 3,
}

export enum InternationalCabinType {
  ECONOMY = 11,
  PREMIUM_ECONOMY = 12,
  FIRST = 13,
  BUSINESS = 14,
  PREMIUM_BUSINESS = 15,
  PREMIUM_FIRST = 16,
}

export interface InternationalCabinChoice {
  label: string;
  value: InternationalCabinType;
}

export const CABIN_CHOICES: readonly InternationalCabinChoice[] = [
  { label: '经济舱', value: InternationalCabinType.ECONOMY },
  { label: '超级经济舱', value: InternationalCabinType.PREMIUM_ECONOMY },
  { label: '商务舱', value: InternationalCabinType.BUSINESS },
  { label: '超级商务舱', value: InternationalCabinType.PREMIUM_BUSINESS },
  { label: '头等舱', value: InternationalCabinType.FIRST },
  { label: '超级头等舱', value: InternationalCabinType.PREMIUM_FIRST },
];

export interface InternationalFlightTrip {
  id: string;
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
  /** "YYYY-MM-DD" */
  date: string;
  /** The chosen route; none while the trip is open. */
  bookInfo?: InternationalTripBookInfo;
  /** The user is picking a city of this trip. */
  isSelectInfo?: boolean;
}

export interface InternationalFlightSearchModel {
  voyageType: FlightVoyageType;
  trips: InternationalFlightTrip[];
  cabin: InternationalCabinChoice;
  cabins: readonly InternationalCabinChoice[];
}
