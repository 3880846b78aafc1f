import type { BaseVariablesEntity } from '@app/core/models/base.models';
import type { MessageLang } from '@app/tmc/models/booking.models';
import type { OrderStatusType, OrderTravelPayType } from '@app/tmc/models/order.models';
import type {
  HotelPaymentType,
  OrderFlightTicketStatusType,
  OrderFlightTicketType,
  OrderFlightTripStatusType,
  OrderHotelStatusType,
  OrderInsuranceStatusType,
  OrderPayStatusType,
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
  /** In a list: the traveller has paid, but the server may not know yet. */
  isConfirming?: boolean;
}

/** Inside a ticket, stay or ride it may hold no more than the `Id` of one of the order's `OrderPassengers`. */
export interface OrderPassengerEntity extends BaseVariablesEntity<{ MessageLang: MessageLang }> {
  Id?: string;
  Name?: string;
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
}

export interface OrderTicketEntity extends BaseVariablesEntity<TicketVariables> {
  Id: string;
  Key?: string;
  Status?: OrderFlightTicketStatusType;
  StatusName?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderFlightTicketEntity extends OrderTicketEntity {
  TicketType?: OrderFlightTicketType;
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
  TakeoffTime?: string;
  ArrivalTime?: string;
  TicketPrice?: number;
  OrderFlightTicket?: Pick<OrderFlightTicketEntity, 'Id' | 'Passenger'>;
}

export interface OrderTrainTicketEntity extends OrderTicketEntity {
  Supplier?: TrainSupplierType;
  BookType?: TrainBookType;
  TicketPrice?: number | string;
  OrderTrainTrips?: OrderTrainTripEntity[];
}

export interface OrderTrainTripEntity {
  Key?: string;
  TrainCode?: string;
  TrainNo?: string;
  FromStationName?: string;
  ToStationName?: string;
  StartTime?: string;
  ArrivalTime?: string;
}

export interface HotelVariables {
  /** 1 or "1" offers the action that `btnValue` names; the text "0" makes it a status text. */
  isBtn: number | string;
  btnValue: string;
  SMSCodeVerifyResultDesc: string;
  VerifySmsCodeMobile: string;
}

export interface OrderHotelEntity extends BaseVariablesEntity<HotelVariables> {
  Id: string;
  Key?: string;
  Status?: OrderHotelStatusType;
  StatusName?: string;
  HotelName?: string;
  BeginDate?: string;
  EndDate?: string;
  PaymentType?: HotelPaymentType;
  ConfirmNumber?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderCarEntity {
  Id?: string;
  Key?: string;
  StatusName?: string;
  ActualFromAddress?: string;
  ActualToAddress?: string;
  Passenger?: OrderPassengerEntity;
}

export interface OrderInsuranceEntity {
  Key?: string;
  /** The key of the insured segment. */
  AdditionKey?: string;
  /** The key of the insured ticket. */
  TravelKey?: string;
  Status?: OrderInsuranceStatusType;
  TravelPayType?: OrderTravelPayType;
  Name?: string;
  Premium?: number;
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

export interface TaskEntity extends BaseVariablesEntity<{ OrderId: string; ConsumerId: string; TaskUrl: string }> {
  Id: string;
  Name?: string;
  Status?: TaskStatusType;
  StatusName?: string;
  HandleUrl?: string;
  InsertTime?: string;
  ExpiredTime?: string;
}

export interface OrderDetailModel {
  Order?: OrderEntity;
  OrderPassengers?: OrderPassengerEntity[];
  Histories?: TaskEntity[];
  Tasks?: TaskEntity[];
  /** Display texts. */
  TravelType?: string;
  TravelPayType?: string;
}

export interface TripInsuranceProduct {
  Id?: string;
  Name?: string;
  Price?: number;
  Detail?: string;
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
  /** What can still be bought for the trip. */
  InsuranceProducts?: TripInsuranceProduct[];
  OrderInsurances?: OrderInsuranceEntity[];
  IsInternational?: boolean;
  duration?: string;
  trainProducts?: TripInsuranceProduct[];
}
