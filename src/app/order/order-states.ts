import { Injectable } from '@angular/core';
import { OrderEntity } from './models/order.models';

/** The status of an order and of everything in it, as one text that changes with any of them. */
const stateOf = (order: OrderEntity) =>
  [order, ...(order.OrderFlightTickets ?? []), ...(order.OrderTrainTickets ?? []), ...(order.OrderHotels ?? [])]
    .map(({ Status }) => Status)
    .join();

/** Stores the newest known status of each order. A list can then detect that an order's page has loaded a newer one. */
@Injectable({ providedIn: 'root' })
export class OrderStates {
  private readonly newest = new Map<string, string>();

  note(order: OrderEntity): void {
    this.newest.set(String(order.Id), stateOf(order));
  }

  isOutdated(order: OrderEntity): boolean {
    const newest = this.newest.get(String(order.Id));
    return newest !== undefined && newest !== stateOf(order);
  }
}
