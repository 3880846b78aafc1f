/** An airport, or a city that stands for all its airports. */
export interface TrafficlineEntity {
  Id: string;
  /** A city and one of its airports may have the same code. */
  Code: string;
  /** "Airport" or "AirportCity". */
  Tag: string;
  Name: string;
  Nickname: string;
  CityName: string;
  /** The city's three-letter code. */
  AirportCityCode: string;
  /** The city's number, such as "3101". */
  CityCode?: string;
  CountryCode?: string;
  Country?: Partial<CountryEntity>;
  Description?: string;
  EnglishName?: string;
  Pinyin?: string;
  Initial?: string;
  FirstLetter?: string;
  IsHot?: boolean;
  Sequence?: number;
  /** The part of the world, for international entries. */
  DestinationAreaType?: number;
}

export interface CountryEntity {
  Id?: string;
  Code: string;
  Name: string;
  EnglishName?: string;
  Sequence?: number | string;
}
