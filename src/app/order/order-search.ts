import { OrderListAnswer, OrderModel, TripAnchors } from './models/order-request.models';
import { OrderStatusType } from './models/order-status.models';

export type TicketStatusChoices = NonNullable<OrderListAnswer['OrderFlightTicketStatusTypes']>;

/** The search condition of the order list. Dates are "YYYY-MM-DD". */
export interface OrderSearchCondition extends TripAnchors {
  passengerName?: string;
  /** The dates in the search form. The form returns them as `fromDate` and `toDate`. */
  vmFromDate?: string;
  vmToDate?: string;
  fromDate?: string;
  toDate?: string;
  orderNumber?: string;
  /** Empty for all. */
  orderStatus?: OrderStatusType | '';
  orderFlightTicketStatusType?: string;
  orderFlightTicketStatusTypes?: TicketStatusChoices;
  fromCityName?: string;
  toCityName?: string;
  pageIndex?: number;
}

/** Also contains the condition's own fields, because the server gets the ticket status only from them. */
export function transformSearchCondition(condition: OrderSearchCondition): OrderModel {
  const { fromDate, toDate, passengerName, fromCityName, toCityName } = condition;
  const route = { ...(fromCityName && { FromName: fromCityName }), ...(toCityName && { ToName: toCityName }) };
  return {
    ...condition,
    ...(fromDate && { StartDate: fromDate }),
    ...(toDate && { EndDate: toDate }),
    Id: condition.orderNumber,
    Status: condition.orderStatus,
    Passenger: passengerName,
    PageIndex: condition.pageIndex ?? 0,
    ...(passengerName && { Orders: [{ OrderPassengers: [{ Name: passengerName }] }] }),
    ...((fromCityName || toCityName) && { OrderTrips: [route] }),
  };
}
