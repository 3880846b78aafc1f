import type { OrderTravelPayType } from './order.models';
import type { AccountEntity } from './staff.models';

/** The products of a company or an agency, as bits. */
export enum TmcRegionType {
  Flight = 1,
  Hotel = 2,
  Train = 4,
  Car = 8,
  InternationalFlight = 16,
  InternationalHotel = 32,
  Insurance = 64,
}

export enum TmcApprovalType {
  None = 1,
  /** The booker chooses the approver. */
  Free = 2,
  /** The traveller's own approvers; the booker chooses only when there are none. */
  Approver = 3,
  ExceedPolicyFree = 4,
  ExceedPolicyApprover = 5,
}

/** How a travel application gets its approver. */
export enum TravelApprovalType {
  None = 1,
  Free = 2,
  Approver = 3,
}

export type BookRightKind =
  'flight' | 'train' | 'rentalCar' | 'flightGp' | 'international-flight' | 'hotel' | 'international-hotel';

/** The client company and its booking settings. */
export interface TmcEntity {
  Id?: string;
  Name?: string;
  /** Every passenger from outside the staff list is booked under this one account. */
  Account?: AccountEntity;
  GroupCompany?: { Id?: string };
  /** Bits of `TmcRegionType`. */
  RegionType?: number;
  /** The products by name, joined by ",". */
  RegionTypeValue?: string;
  /** Their display names, in the same order. */
  RegionTypeName?: string;
  TravelApprovalType?: TravelApprovalType;
  TravelApprovalContent?: string;
  /** Also applies to international flights. */
  FlightApprovalType?: TmcApprovalType;
  HotelApprovalType?: TmcApprovalType;
  TrainApprovalType?: TmcApprovalType;
  InternationalHotelApprovalType?: TmcApprovalType;
  FlightPayType?: OrderTravelPayType;
  IntFlightPayType?: OrderTravelPayType;
  HotelPayType?: OrderTravelPayType;
  InternationalHotelPayType?: OrderTravelPayType;
  TrainPayType?: OrderTravelPayType;
  /** Member names of `OrderTravelPayType`, joined by ",". */
  HotelOrderPayType?: string;
  /** "1" switches the self-paid hotel plans on. */
  HotelSelfPayAmount?: string;
  IsShowServiceFee?: boolean;
  IsNeedIllegalReason?: boolean;
  IsAllowCustomReason?: boolean;
  OutNumberNameArray?: string[];
  OutNumberRequiryNameArray?: string[];
  /** When set, the server knows each passenger's travel numbers. */
  GetTravelNumberUrl?: string;
  FlightIsAllowRefund?: boolean;
  TrainExchangeOnlineFee?: number;
  MandatoryBuyInsurance?: boolean;
  TrainMandatoryBuyInsurance?: boolean;
}

/** The travel agency. */
export interface AgentEntity {
  /** Bits of `TmcRegionType`. */
  RegionType?: number;
  LogoUrl?: string;
  HasShop?: boolean;
  HasFlightDynamic?: boolean;
  LogoFileName?: string;
  LogoFullFileName?: string;
}

export interface OrganizationEntity {
  Id?: string;
  Code?: string;
  Name?: string;
  Parent?: OrganizationEntity;
  ParentId?: string;
  HasChildren?: boolean;
}

export interface CostCenterEntity {
  Id?: string;
  Code?: string;
  Name?: string;
}

/** A result of the server's searches. The meaning of `Text` and `Value` depends on the search. */
export interface SelectItem {
  Text: string;
  Value: string;
}

/** A reason for booking against the policy. */
export interface TmcEmptyModel {
  Name: string;
}
