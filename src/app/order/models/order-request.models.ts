import type { TrafficlineEntity } from '@app/tmc/models/place.models';
import type { OrderEntity, OrderFlightTripEntity, OrderPassengerEntity, OrderTripEntity } from './order.models';

/** The last entries of the previous page of the travel list. The next query sends them back. */
export interface TripAnchors {
  LastFlightId?: string;
  LastHotelId?: string;
  LastTrainId?: string;
  LastTime?: string;
}

/** The query of the order list (pages count from 0) and of the travel list (from 1). */
export interface OrderModel extends TripAnchors {
  PageIndex?: number;
  PageSize?: number;
  Type?: string;
  Id?: string;
  Status?: string | number;
  Passenger?: string;
  StartDate?: string;
  EndDate?: string;
  FromCityName?: string;
  ToCityName?: string;
  OrderTrips?: Pick<OrderTripEntity, 'FromName' | 'ToName'>[];
  Orders?: Pick<OrderEntity, 'OrderPassengers'>[];
}

export interface OrderListAnswer {
  Orders?: OrderEntity[];
  DataCount?: number;
  OrderFlightTicketStatusTypes?: { Value: string; Text: string }[];
}

export interface TripListAnswer extends TripAnchors {
  Trips?: OrderTripEntity[];
  DataCount?: number;
}

export interface TaskQuery {
  PageIndex: number;
  PageSize: number;
  /** 1 for waiting tasks, 2 for handled ones. */
  Type?: number;
}

export interface FlightRefund {
  orderId: string;
  ticketId: string;
  IsVoluntary: boolean;
  FileName?: string;
  /** The proof, as Base64 text or data URL. */
  FileValue?: string;
}

export interface FlightChangeAnswer {
  trip?: OrderFlightTripEntity;
  order?: OrderEntity;
  credentails?: Pick<OrderPassengerEntity, 'CredentialsNumber' | 'HideCredentialsNumber'>[];
  fromCity?: TrafficlineEntity;
  toCity?: TrafficlineEntity;
}

/** The held ticket and the flight that is to take its place. */
export interface FlightChange {
  exchangeInfo?: { order?: { Id?: string }; ticket?: { Id?: string } };
  flightSegment?: { TakeoffTime?: string; Number?: string };
  Cabin?: { TypeName?: string; SalesPrice?: number | string };
}

export interface TicketCancellation {
  OrderId: string;
  TicketId: string;
  Channel: string;
}

export interface HotelCancellation {
  OrderId: string;
  orderHotelId: string;
  Channel: string;
}
