import type { OrderEntity, OrderTrainTicketEntity } from '@app/order/models/order.models';
import { TripType } from '@app/shared/calendar/calendar.models';
import { ExchangeInfoEntity } from '@app/tmc/models/company.models';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { AccountEntity, StaffEntity } from '@app/tmc/models/staff.models';
import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

export interface SearchTrainModel {
  tripType: TripType;
  Date?: string;
  /** Station codes. */
  FromStation?: string;
  ToStation?: string;
  isRoundTrip?: boolean;
  /** The stations may not be changed. */
  isLocked?: boolean;
  /** The booking changes an issued ticket. */
  isExchange?: boolean;
  /** The change keeps the destination and cannot go beyond the ticket's day. */
  IsRangeExchange?: boolean;
}

/** The train chosen for a passenger. */
export interface TrainBookInfo {
  tripType?: TripType;
}

export interface TrainPassengerBookInfo extends PassengerBookInfo<TrainBookInfo> {
  exchangeInfo?: ExchangeInfoEntity<OrderTrainTicketEntity>;
}

/** What the server tells about a ticket that is to be changed. */
export interface TrainExchangeInfo {
  OrderTrainTicket?: OrderTrainTicketEntity & { Order?: OrderEntity };
  /** Missing for a traveller outside the staff. */
  BookStaff?: StaffEntity;
  Tmc?: { Account?: AccountEntity };
  DefaultCredentials?: CredentialsEntity;
  IsRangeExchange?: boolean;
  RangeExchangeDateTip?: string;
  InsurnanceAmount?: number;
  FromStation?: string;
  ToStation?: string;
  GoDate?: string;
}

/** What the server tells about a ticket that is to be refunded. */
export interface TrainRefundInfo {
  /** Of the order. */
  Id?: string;
  FromStationName?: string;
  ToStationName?: string;
  StartTime?: string;
  ArrivalTime?: string;
  TrainCode?: string;
  Name?: string;
  HideCredentialsNumber?: string;
}
