import { PolicyColor } from '@app/booking/passengers/policy-color';

/** Cabin classes, as flags. */
export enum FlightCabinType {
  Y = 1,
  C = 2,
  F = 4,
  SeniorY = 8,
  DiscountC = 16,
  DiscountF = 32,
  SuperF = 64,
  BusinessPremier = 128,
}

/** Kinds of fare, as flags. */
export enum FlightFareType {
  Pub = 1,
  Net = 2,
  Agreement = 4,
  Official = 8,
  Policy = 16,
  Ndc = 32,
}

/** The server writes some figures as numbers and some as texts: compare them through `Number`. */
export type Figure = number | string;

/** The flights of one route and day, or one flight with its fares. */
export interface FlightJourneyEntity {
  FlightSegments?: FlightSegmentEntity[];
  FlightFares?: FlightCabinEntity[];
  /** Only used by the server. The app sends them back unchanged. */
  FlightRoutes?: unknown[];
}

/** One flight. Times are local, "YYYY-MM-DD HH:mm:ss", with a blank or a "T". */
export interface FlightSegmentEntity {
  Id?: string;
  Number?: string;
  Airline?: string;
  AirlineName?: string;
  AirlineSrc?: string;
  Carrier?: string;
  CarrierName?: string;
  CodeShareNumber?: string;
  TakeoffTime?: string;
  ArrivalTime?: string;
  FromAirport?: string;
  ToAirport?: string;
  FromAirportName?: string;
  ToAirportName?: string;
  FromTerminal?: string;
  ToTerminal?: string;
  FromCityName?: string;
  ToCityName?: string;
  PlaneType?: string;
  PlaneTypeDescribe?: string;
  IsStop?: boolean;
  StopCities?: string;
  Meal?: string;
  FlyTimeName?: string;
  LowestFare?: Figure;
  Tax?: Figure;
  IsAgreement?: boolean;
  LowestCabinCode?: string;
  LowestCabinId?: string;
  LowerFlightNumber?: string;
  CabinCode?: string;
  Variables?: { DetailKey?: string; SearchDetailArg?: string } | null;
  FlightRule?: FlightRuleEntity | null;
  /** Some suppliers send a part of the flight's fields in here. */
  flightSegment?: FlightSegmentEntity;

  // Known once the flight's detail has been fetched.
  Cabins?: FlightCabinEntity[];
  PlaneAge?: Figure;
  TakeoffOntimeRate?: string;
  AverageDelay?: Figure;
  FlightDynamicPlaneType?: string;

  // Worked out by the app.
  TakeoffTimeStamp?: number;
  ArrivalTimeStamp?: number;
  TakeoffShortTime?: string;
  ArrivalShortTime?: string;
  AddOneDayTip?: string;
  isLowestPrice?: boolean;
}

/** The notices that a traveller must accept before booking. Each record maps titles to web addresses. */
export interface FlightRuleEntity {
  AirlineRules?: Record<string, Record<string, string>[]> | null;
  CommonRules?: Record<string, string>[] | null;
}

/** A cheaper flight that leaves at about the same time. */
export interface LowerSegmentEntity extends FlightSegmentEntity {
  /** The policy's time window as a text. */
  LowerSegmentRangTime?: string;
  /** The same time window in minutes; "0-0:00" or empty when the policy sets none. */
  LowerSegmentFlightLowerFare?: string;
}

export interface FlightPayKinds {
  OrderTravelPayNames?: string;
  /** Comma-separated. */
  OrderTravelPays?: string;
}

/** GP fares give their rules as two texts, in place of `Explain`. */
export interface FareRuleTexts {
  Change?: string;
  Refund?: string;
}

/** One fare of a flight. */
export interface FlightCabinEntity {
  Id?: string;
  Code?: string;
  /** Booking class by flight number, for a fare without `Code`. */
  CabinCodes?: Record<string, string>;
  Type?: FlightCabinType;
  TypeName?: string;
  SalesPrice?: Figure;
  /** The price on the ticket, by which GP fares are billed. */
  TicketPrice?: Figure;
  Discount?: Figure;
  Tax?: Figure;
  FareType?: FlightFareType;
  FlightNumber?: string;
  FlightRouteIds?: string[];
  /** Only the server reads them. */
  Rules?: unknown;
  LowerSegment?: LowerSegmentEntity | null;
  FlightPolicy?: FlightPayKinds | null;
  Variables?: (FareRuleTexts & { Baggage?: string }) | null;
  /** Change and refund rules; some fares give them only on request. */
  Explain?: string;
  /** Seats left. */
  Count?: Figure;
}

/** The verdict of a passenger's travel policy on one cabin. */
export interface FlightPolicy extends FlightPayKinds {
  Cabin?: FlightCabinEntity;
  /** The cabin's id. */
  Id?: string;
  FlightNo?: string;
  CabinCode?: string;
  Discount?: Figure;
  IsAllowBook?: boolean;
  /** The rules that the cabin breaks. */
  Rules?: string[];
  LowerSegment?: LowerSegmentEntity | null;
  color?: PolicyColor;
}

export interface PassengerPolicyFlights {
  /** The passenger's account id. */
  PassengerKey?: string;
  FlightPolicies?: FlightPolicy[];
}
