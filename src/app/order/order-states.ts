import { Injectable } from '@angular/core';
import { OrderEntity } from './models/order.models';

/** The states of an order and all that it holds, in one text that changes with any of them. */
const stateOf = (order: OrderEntity) =>
  [order, ...(order.OrderFlightTickets ?? []), ...(order.OrderTrainTickets ?? []), ...(order.OrderHotels ?? [])]
    .map(({ Status }) => Status)
    .join();

/** The newest known state of each order. So a list finds out that an order's page has shown another one. */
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
