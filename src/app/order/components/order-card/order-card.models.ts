import {
  OrderFlightTicketEntity,
  OrderFlightTripEntity,
  OrderHotelEntity,
  OrderTrainTicketEntity,
} from '../../models/order.models';

export interface FlightChangeEvent {
  orderId: string;
  ticketId: string;
  trip: OrderFlightTripEntity;
}

export interface AbolishOrderEvent {
  orderId: string;
  ticketId: string;
  tag: 'flight' | 'train';
}

export interface AbolishHotelEvent {
  orderId: string;
  orderHotelId: string;
}

export interface HotelSmsEvent {
  orderId: string;
  orderHotel: OrderHotelEntity;
}

export type StayActionKind = 'cancelStay' | 'verifySMSCode' | 'getVerifySMSCode';

export type CardAction =
  | { kind: 'pay' | 'refundHelp' }
  | { kind: 'refundFlight' | 'cancelFlight' | 'cancelTrain' | 'refundTrain'; ticketId: string }
  | { kind: 'changeFlight'; ticket: OrderFlightTicketEntity; trip: OrderFlightTripEntity }
  | { kind: 'changeTrain'; ticket: OrderTrainTicketEntity }
  | { kind: StayActionKind; stay: OrderHotelEntity };

/** A button. Without an action, it is a text about the status of an earlier request. */
export interface CardControl {
  label: string;
  look: 'filled' | 'outlined' | 'danger' | 'help' | 'pending' | 'alarm';
  action?: CardAction;
}

/** Without a label, a row of controls or an alarm takes the card's whole width. */
export interface CardRow {
  label?: string;
  text?: string;
  look?: 'name' | 'amount' | 'due' | 'alarm';
  note?: string;
  secondLine?: string;
  controls?: CardControl[];
}

export interface CardTitle {
  icon: 'airplane' | 'train' | 'bed' | 'car';
  code?: string;
  text?: string;
  /** Two addresses, each cut to a few characters. */
  ends?: [string, string];
  badge?: string;
}

export interface CardSection {
  title?: CardTitle;
  rows: CardRow[];
}

/** One product of an order, ready to be drawn. */
export interface CardBlock {
  tag?: string;
  label: string;
  orderId: string;
  /** The order's state or time, at the right of the head row. */
  aside?: string;
  asideClass?: string;
  sections: CardSection[];
}
