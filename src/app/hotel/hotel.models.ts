import type { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import type { ConfigEntity } from '@app/core/config/config.service';
import type { BaseVariablesEntity } from '@app/core/models/base.models';
import type { HotelPaymentType } from '@app/order/models/order-status.models';
import type { TripType } from '@app/shared/calendar/calendar.models';
import type { AgentEntity } from '@app/tmc/models/company.models';

/** The server sends some numbers as text. */
export type Numeric = number | string;

export interface HotelCityEntity {
  Id?: string;
  /** The code that requests contain. */
  Code: string;
  CityCode: string;
  Name: string;
  CityName: string;
  Nickname?: string;
  EnglishName?: string;
  Pinyin?: string;
  Initial?: string;
  FirstLetter?: string;
  IsHot?: boolean;
  Sequence?: number;
}

export type HotelType = 'normal' | 'agreement' | 'specialprice';

/** A pick of the keyword page: a hotel, a place or a free text. */
export interface HotelSearchText {
  Text?: string;
  /** The hotel's id. */
  Value?: string;
  IsHotel?: boolean;
  IsAddress?: boolean;
  Lat?: Numeric;
  Lng?: Numeric;
}

export interface HotelPosition {
  Lat: Numeric;
  Lng: Numeric;
  /** The street address; empty when it is not known. */
  Text: string;
}

export interface SearchHotelModel {
  checkInDate: string;
  checkOutDate: string;
  destinationCity?: HotelCityEntity;
  hotelType?: HotelType;
  /** Derived from `hotelType` whenever the model is set. */
  tag?: string;
  searchText?: HotelSearchText | null;
  myPosition?: HotelPosition | null;
  tripType?: TripType;
}

/** One fact about a hotel or a room. */
export interface HotelDetailEntity {
  Tag?: string;
  Name?: string;
  Description?: string;
}

export interface HotelImageEntity {
  Room?: { Id?: string };
  ImageUrl?: string;
  FullFileName?: string;
  FileName?: string;
}

export interface HotelEntity extends BaseVariablesEntity<{ AvgPrice: Numeric }> {
  Id?: string;
  Name?: string;
  Address?: string;
  Phone?: string;
  CityCode?: string;
  /** The guests' score. */
  Grade?: Numeric;
  /** The stars, such as "4.5". */
  Category?: Numeric;
  Lat?: Numeric;
  Lng?: Numeric;
  Distance?: Numeric;
  FileName?: string;
  FullFileName?: string;
  /** The app sets `EnName` and `EnAddress`, for a hotel abroad on English pages. */
  EnName?: string;
  EnAddress?: string;
  Rooms?: RoomEntity[];
  HotelImages?: HotelImageEntity[];
  HotelDetails?: HotelDetailEntity[];
}

export interface HotelDayPriceEntity {
  Hotel?: HotelEntity;
  AvgPrice?: Numeric;
}

export interface HotelListResult {
  HotelDayPrices?: HotelDayPriceEntity[];
  DataCount?: Numeric;
  RoomDefaultImg?: string;
  HotelDefaultImg?: string;
}

export interface HotelDetailResult {
  Hotel?: HotelEntity;
}

export interface RoomEntity extends BaseVariablesEntity {
  Id?: string;
  Name?: string;
  Hotel?: HotelEntity;
  RoomPlans?: RoomPlanEntity[];
  RoomDetails?: HotelDetailEntity[];
}

/** The channel through which a plan is supplied. */
export enum HotelBookType {
  Inventory = 1,
  Elong = 2,
  Offline = 3,
  Amadeus = 4,
  ChinaOnline = 5,
  Ctrip = 6,
}

export interface RoomPlanVariables {
  AvgPrice: Numeric;
  RoomRateRule: string;
  InstantConfirmation: Numeric;
  Breakfast: Numeric;
  FullHouseOrCanBook: string;
  IsSelfPayAmount: boolean;
  /** The part above the policy limit, which the guest pays. */
  SelfPayAmount: Numeric;
  CompanyPayAmount: Numeric;
  RoomPlanUniqueId: string;
}

/** One bookable rate of a room. */
export interface RoomPlanEntity extends BaseVariablesEntity<RoomPlanVariables> {
  /** "0" or empty for all plans that only the supplier knows. Use `isSameRoomPlan` to compare plans. */
  Id?: string;
  Name?: string;
  Number?: string;
  TotalAmount?: Numeric;
  BeginDate?: string;
  EndDate?: string;
  Room?: RoomEntity;
  SupplierType?: string;
  BookType?: HotelBookType;
  PaymentType?: HotelPaymentType;
  /** One for each night. */
  RoomPlanPrices?: { Date?: string; Price?: Numeric }[];
  RoomPlanRules?: { Name?: string; Description?: string }[];
  Facility?: string;
  Remark?: string;
  /** On a guest's own copy: the rules of his policy that the plan breaks, each under a uuid. May be empty. */
  Rules?: Record<string, string>;
  /** On a guest's own copy: chosen through "随心住", so the guest pays the part above the policy limit. */
  isFreeBookRoom?: boolean;
}

/** The verdict of one guest's policy on one plan. */
export interface HotelPolicyModel {
  HotelId?: string;
  IsAllowBook?: boolean;
  Number?: string;
  Rules?: string[] | null;
  /** The plan's `RoomPlanUniqueId`. */
  UniqueIdId?: string;
}

export interface PassengerHotelPolicy {
  /** The guest's account id. */
  PassengerKey?: string;
  HotelPolicies?: HotelPolicyModel[];
}

/** Within the policy, above it but bookable, and three reasons why a plan cannot be booked. */
export type PlanColor = 'success' | 'warning' | 'danger_disabled' | 'danger_full' | 'danger_nopermission';

/** By the plan's unique id. A plan without a colour shows neither price nor button. */
export type PlanColors = Readonly<Partial<Record<string, PlanColor>>>;

/** A tap on a plan's button. */
export interface RoomRequest {
  room: RoomEntity;
  roomPlan: RoomPlanEntity;
  color?: PlanColor;
}

/** The room that one guest books. */
export interface HotelBookInfo {
  id: string;
  hotelEntity: HotelEntity;
  hotelRoom: RoomEntity;
  roomPlan: RoomPlanEntity;
  tripType?: TripType;
}

/** One guest of a hotel booking, at home or abroad. */
export type HotelPassengerBookInfo = PassengerBookInfo<HotelBookInfo>;

export interface HotelPicture {
  url: string;
  imageUrl: string;
  text?: string;
}

/** The data for the page of one room. */
export interface RoomDetailInfo {
  hotel: HotelEntity;
  room: RoomEntity;
  roomImages?: string[];
  config?: ConfigEntity;
  /** Its logo is laid over the pictures. */
  agent?: AgentEntity;
}
