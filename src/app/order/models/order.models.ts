import type { BaseVariablesEntity } from '@app/core/models/base.models';
import type { MessageLang } from '@app/tmc/models/booking.models';
import type { OrderTravelPayType } from '@app/tmc/models/order.models';
import type {
  HotelPaymentType,
  OrderFlightTicketStatusType,
  OrderFlightTicketType,
  OrderFlightTripStatusType,
  OrderHotelStatusType,
  OrderHotelType,
  OrderInsuranceStatusType,
  OrderPayStatusType,
  OrderStatusType,
  TaskStatusType,
  TrainBookType,
  TrainSupplierType,
} from './order-status.models';

export interface OrderVariables {
  TravelPayType: OrderTravelPayType | string;
  /** The order can be paid now. */
  isPay: boolean;
  /** The traveller's own share of a hotel order. */
  SelfPayAmount: number;
  /** The lines of each ticket's price, by the ticket's id. */
  orderFees: Record<string, { Name?: string; Value?: number | string }[] | undefined>;
}

/** Ids arrive as numbers or as texts: compare them with `isSameId`. */
export interface OrderEntity extends BaseVariablesEntity<OrderVariables> {
  Id: string;
  /** "Flight", "Train", "Hotel" or "Car". */
  Type?: string;
  Status?: OrderStatusType;
  StatusName?: string;
  TotalAmount?: number;
  PayAmount?: number;
  TotalCostAmount?: number;
  TravelPayType?: OrderTravelPayType;
  Channel?: string;
  InsertTime?: string;
  /** Seats are held until then. */
  HoldTime?: string;
  OrderPassengers?: OrderPassengerEntity[];
  OrderFlightTickets?: OrderFlightTicketEntity[];
  OrderTrainTickets?: OrderTrainTicketEntity[];
  OrderHotels?: OrderHotelEntity[];
  OrderCars?: OrderCarEntity[];
  OrderInsurances?: OrderInsuranceEntity[];
  OrderItems?: OrderItemEntity[];
  OrderPays?: OrderPayEntity[];
  OrderNumbers?: OrderNumberEntity[];
  OrderTravels?: OrderTravelEntity[];
  OrderLinkmans?: OrderLinkmanEntity[];
  /** The traveller has paid, but the server may not know yet. */
  isConfirming?: boolean;
}

/** Inside a ticket, stay or ride, this can be just a reference with the `Id` of one of the order's `OrderPassengers`. */
export interface OrderPassengerEntity extends BaseVariablesEntity<{ MessageLang: MessageLang }> {
  Id?: string;
  Name?: string;
  PassengerTypeName?: string;
  Mobile?: string;
  Email?: string;
  CredentialsType?: number;
  CredentialsTypeName?: string;
  CredentialsNumber?: string;
  HideCredentialsNumber?: string;
}

export interface TicketVariables {
  isShow: boolean;
  isShowRefundButton: boolean;
  isShowExchangeButton: boolean;
  isShowCancelButton: boolean;
  isCustomApplyRefunding: boolean;
  isCustomApplyExchanging: boolean;
  ticketAmount: number;
  insuranceAmount: number;
  /** The ticket is void. */
  IsScrap: boolean;
  /** The ticket that this one has replaced. */
  OriginalTicketId: string | number;
  /** Labels a flight ticket whose id is a text. */
  selfId: string;
  /** The keys of a train ticket's insurances, joined by ",". */
  insuranceKeys: string;
  TicketEntrance: string;
  IsAccessByIdCard: boolean;
  SeatLocation: string;
}

export interface OrderTicketEntity extends BaseVariablesEntity<TicketVariables> {
  Id: string;
  Key?: string;
  Status?: OrderFlightTicketStatusType;
  StatusName?: string;
  /** The terms of refund and change; markup on a flight ticket. */
  Explain?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderFlightTicketEntity extends OrderTicketEntity {
  TicketType?: OrderFlightTicketType;
  FullTicketNo?: string;
  OrderFlightTrips?: OrderFlightTripEntity[];
}

export interface OrderFlightTripEntity {
  Key?: string;
  Status?: OrderFlightTripStatusType;
  FlightNumber?: string;
  Carrier?: string;
  FromCityName?: string;
  ToCityName?: string;
  FromAirport?: string;
  ToAirport?: string;
  FromAirportName?: string;
  ToAirportName?: string;
  FromTerminal?: string;
  ToTerminal?: string;
  CodeShareNumber?: string;
  PlaneType?: string;
  CabinType?: string;
  StopCities?: string;
  IsStop?: boolean;
  TakeoffTime?: string;
  ArrivalTime?: string;
  TicketPrice?: number;
  OrderFlightTicket?: Pick<OrderFlightTicketEntity, 'Id' | 'Passenger'>;
}

export interface OrderTrainTicketEntity extends OrderTicketEntity {
  Supplier?: TrainSupplierType;
  BookType?: TrainBookType;
  TicketPrice?: number | string;
  TicketNo?: string;
  /** Carriage and seat. */
  Detail?: string;
  SeatTypeName?: string;
  OrderTrainTrips?: OrderTrainTripEntity[];
}

export interface OrderTrainTripEntity {
  Key?: string;
  TrainCode?: string;
  TrainNo?: string;
  FromStationName?: string;
  ToStationName?: string;
  FromStationCode?: string;
  ToStationCode?: string;
  StartTime?: string;
  ArrivalTime?: string;
}

export interface HotelVariables {
  /** 1 or "1" offers the action that `btnValue` names; the text "0" makes it a status text. */
  isBtn: number | string;
  btnValue: string;
  SMSCodeVerifyResultDesc: string;
  VerifySmsCodeMobile: string;
  ExceptionMessage: string;
  /** The price is shared between the company and the traveller. */
  IsSelfPayAmount: boolean;
  CompanyPayAmount: number;
  SelfPayAmount: number;
}

export interface OrderHotelEntity extends BaseVariablesEntity<HotelVariables> {
  Id: string;
  Key?: string;
  Status?: OrderHotelStatusType;
  StatusName?: string;
  Type?: OrderHotelType;
  HotelName?: string;
  HotelAddress?: string;
  HotelContact?: string;
  RoomName?: string;
  Breakfast?: number;
  RuleDescription?: string;
  /** "surname,given/surname,given", the main guest first. */
  CustomerName?: string;
  ChildrenName?: string;
  TotalSalesAmount?: number;
  CheckinTime?: string;
  CheckoutTime?: string;
  BeginDate?: string;
  EndDate?: string;
  PaymentType?: HotelPaymentType;
  ConfirmNumber?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderCarEntity extends BaseVariablesEntity<{ ExceptionMessage: string }> {
  Id?: string;
  Key?: string;
  StatusName?: string;
  ActualFromAddress?: string;
  ActualToAddress?: string;
  FromTime?: string;
  ArriveTime?: string;
  PersonPayAmount?: number;
  Passenger?: OrderPassengerEntity;
}

export interface OrderInsuranceEntity {
  Id?: string;
  Key?: string;
  /** The key of the insured segment. */
  AdditionKey?: string;
  /** The key of the insured ticket. */
  TravelKey?: string;
  Status?: OrderInsuranceStatusType;
  TravelPayType?: OrderTravelPayType;
  Name?: string;
  Premium?: number;
  StatusName?: string;
  BookTime?: string;
  EffectiveDate?: string;
  ExpireDate?: string;
  PolicyNo?: string;
  /** The supplier's order number. */
  Number?: string;
  Count?: number;
  InsuredAmount?: number;
  Detail?: string;
}

export interface OrderItemEntity {
  /** The key of the ticket, stay, ride or insurance that the line belongs to. */
  Key?: string;
  /** One of `OrderItemHelper`. */
  Tag?: string;
  Name?: string;
  Amount?: number | string;
}

export interface OrderPayEntity {
  Status?: OrderPayStatusType;
  Amount?: number;
}

export interface OrderNumberEntity {
  /** "TmcOutNumber" marks the company's own reference. */
  Tag?: string;
  Name?: string;
  Number?: string;
}

/** The cost centre and department that pay for the item with this key, and why it breaks the policy. */
export interface OrderTravelEntity {
  Key?: string;
  ExpenseType?: string;
  CostCenterCode?: string;
  CostCenterName?: string;
  OrganizationCode?: string;
  OrganizationName?: string;
  IllegalPolicy?: string;
  IllegalReason?: string;
}

export interface OrderLinkmanEntity {
  Name?: string;
  Email?: string;
  Mobile?: string;
}

/** An approval record. */
export interface OrderHistoryEntity extends BaseVariablesEntity<{ TypeName: string }> {
  Account?: { RealName?: string };
  Status?: TaskStatusType;
  StatusName?: string;
  InsertTime?: string;
  ExpiredTime?: string;
  /** When it was decided. */
  UpdateTime?: string;
}

export interface ApprovalTaskEntity extends BaseVariablesEntity<{
  OrderId: string;
  ConsumerId: string;
  TaskUrl: string;
}> {
  Id: string;
  Name?: string;
  Status?: TaskStatusType;
  StatusName?: string;
  HandleUrl?: string;
  InsertTime?: string;
  ExpiredTime?: string;
  Title?: string;
  /** "TravelForm" for a travel application; anything else is an order. */
  Tag?: string;
  IsOverdue?: boolean;
  StatusPicName?: string;
  Applicant?: string;
  ApplicationTime?: string;
  Trip?: string;
  DayCount?: number;
  ConsumerId?: string;
  Travelers?: string;
  TravelTime?: string;
  OrderTypeName?: string;
  OrderId?: string;
}

export interface OrderDetailModel {
  Order?: OrderEntity;
  OrderPassengers?: OrderPassengerEntity[];
  Histories?: OrderHistoryEntity[];
  Tasks?: ApprovalTaskEntity[];
  /** Display texts. */
  TravelType?: string;
  TravelPayType?: string;
}

export interface TripInsuranceProduct {
  Id?: string;
  Name?: string;
  Price?: number;
  InsuredAmount?: number;
  Detail?: string;
  DetailUrl?: string;
  isShowDetail?: boolean;
}

/** One entry of the travel list. */
export interface OrderTripEntity extends BaseVariablesEntity<{ IsCustomApplyRefund: boolean }> {
  Type?: string;
  OrderId: string;
  /** A display text. */
  Status?: string;
  StartTime?: string;
  EndTime?: string;
  FromName?: string;
  ToName?: string;
  /** Flight number, train number or hotel name. */
  Name?: string;
  Number?: string;
  Key?: string;
  AdditionKey?: string;
  Passenger?: OrderPassengerEntity;
  HideCredentialsNumber?: string;
  /** The insurances that can still be bought for the trip. */
  InsuranceProducts?: TripInsuranceProduct[];
  OrderInsurances?: OrderInsuranceEntity[];
  IsInternational?: boolean;
  duration?: string;
  trainProducts?: TripInsuranceProduct[];
}
