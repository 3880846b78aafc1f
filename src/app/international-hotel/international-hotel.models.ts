import type { HotelQueryModel } from '@app/hotel/hotel-query.models';
import type { HotelEntity, HotelListResult } from '@app/hotel/hotel.models';
import type { InterHotelSearchCondition } from './search-condition';

/** A text about a hotel in one language. */
export interface HotelSummaryEntity {
  /** The kind of text, such as "Name" or "Address". */
  Tag?: string;
  Lang?: string;
  Content?: string;
}

export interface InterHotelEntity extends HotelEntity {
  HotelSummaries?: HotelSummaryEntity[];
}

export interface InterHotelListResult extends Omit<HotelListResult, 'HotelDayPrices'> {
  /** The hotels themselves, unlike at home. */
  HotelDayPrices?: InterHotelEntity[];
}

/** The search data for all pages of one list. */
export interface ListQuestion {
  condition: InterHotelSearchCondition;
  query: HotelQueryModel;
}

export enum DestinationAreaType {
  Domestic = 1,
  EastAsia = 2,
  SoutheastAsia = 3,
  WestAsia = 4,
  MiddleAsia = 5,
  Oceanica = 6,
  NorthAmerica = 7,
  SouthAmerica = 8,
  Europe = 9,
  Africa = 10,
  HongKongMacaoTaiwan = 11,
}

export interface CityQuestion {
  name: string;
  pageIndex: number;
  pageSize: number;
  areaTypes: readonly DestinationAreaType[];
}

export interface CitySearchResult {
  /** The destination's code. */
  Value: string;
  Text?: string;
  Id?: string;
  CountryId?: string;
  CountryName?: string;
  CountryEnName?: string;
  CountryCode?: string;
}
