export interface BannerEntity {
  ImageUrl?: string;
  Url?: string;
}

export interface UpcomingTrip {
  OrderId?: string;
  /** "Flight", "Train" or "Hotel". */
  Type: string;
  /** The seconds until departure. */
  Second: number;
  Name?: string;
  PassagerName?: string;
  FromCityName?: string;
  FromName?: string;
  ToName?: string;
  StartTime?: string;
  displayTimeName?: string;
}

export interface RecommendHotelQuery {
  CityCode: string;
  PageIndex: number;
  PageSize: number;
  SearchDate: string;
}

export interface RecommendedHotel {
  Id: string;
  HotelName?: string;
  HotelFileName?: string;
  HotelCategory?: string;
  HotelAddress?: string;
  Price?: number;
}

export interface RecommendedHotels {
  HotelDayPrices?: RecommendedHotel[];
  HotelDefaultImg?: string;
}

export interface PointsOffer {
  Name?: string;
  Count?: number;
  ImageUrl?: string;
}

export interface DailySignState {
  isRegister?: boolean;
  isCanSign?: boolean;
}

/** The company's service telephone numbers. */
export interface TmcDataEntity {
  FieldHotline?: string;
  FlightHotline?: string;
  TrainHotline?: string;
  HotelHotline?: string;
  MangerHotline?: string;
  CustomerHotline?: string;
  EmergencyHotline?: string;
  Hotline?: string;
}
