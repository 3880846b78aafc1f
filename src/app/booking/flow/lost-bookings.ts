import { inject } from '@angular/core';
import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { IdentityService } from '@app/core/identity/identity.service';
import { isSameId } from '@app/core/models/same-id';
import { ExpiringEntry, ExpiringStorage, ageOf } from '@app/order/expiring-storage';
import { OrderStatusType } from '@app/order/models/order-status.models';
import { OrderEntity } from '@app/order/models/order.models';
import { ProductItemType } from '@app/order/models/product-tabs';
import { isOneOf } from '@app/order/order-rules';
import { Booking } from './booking.models';
import { tripsOf } from './own-order';

/** How long the server may still process a request after the connection has broken. */
const WORKING_TIME = 2 * 60_000;
/** How far the phone's clock may run ahead of the server's. It also covers the order of a lost booking shortly before. */
const CLOCK_DRIFT = 15 * 60_000;

/** A booking that was sent, but whose order the user has not seen. */
export interface LostBooking extends ExpiringEntry {
  /** The orders that the user had seen before it was sent. */
  shownIds?: string[];
  /** The trips of this booking, and of a lost one before it. Missing if an earlier release made the note. */
  trips?: string[];
}

interface ShownOrders extends ExpiringEntry {
  ids: string[];
}

export const mayStillCome = (lost: LostBooking) => ageOf(lost) < WORKING_TIME;

/** Those of the newest orders that the lost booking may have made, without the cancelled ones. */
export function ordersSince(lost: LostBooking, newest: readonly OrderEntity[] = []): OrderEntity[] {
  return newest.filter(
    (order) =>
      // The server writes its times in China's zone, wherever the traveller is.
      domesticTimeStamp(order.InsertTime) > lost.since - CLOCK_DRIFT &&
      !lost.shownIds?.some((id) => isSameId(id, order.Id)) &&
      !isOneOf(order.Status, OrderStatusType.Cancel) &&
      tripsOf(order).some((trip) => lost.trips?.includes(trip)),
  );
}

/**
 * Notes each booking on the device until the user has seen its order. If the response is lost, or the app reloaded before it
 * comes, the next booking of the same user, company and product finds the note, and the user is warned of a second order.
 */
export class LostBookings {
  private readonly identityService = inject(IdentityService);
  private readonly lost = new ExpiringStorage<LostBooking>('lostBookings');
  private readonly shown = new ExpiringStorage<ShownOrders>('shownOrders');

  find(product: ProductItemType): LostBooking | undefined {
    return this.lost.get(this.nameOf(product));
  }

  /** Call it right before the booking is sent, and `takeBack` if certainly no order was made. */
  note({ product, trips }: Pick<Booking, 'product' | 'trips'>): LostBooking & { takeBack(): void } {
    const name = this.nameOf(product);
    // If this booking is refused, the user must still be warned of the one before.
    const lostBefore = this.lost.get(name);
    const sent: LostBooking = {
      since: Date.now(),
      shownIds: this.shown.get(name)?.ids,
      trips: [...trips, ...(lostBefore?.trips ?? [])],
    };
    this.lost.set(name, sent);
    return { ...sent, takeBack: () => (lostBefore ? this.lost.set(name, lostBefore) : this.lost.delete(name)) };
  }

  forget(product: ProductItemType): void {
    this.lost.delete(this.nameOf(product));
  }

  /** Call it when the user has seen an order, so that it is not taken for that of a lost booking. */
  noteShown(product: ProductItemType, orderId: string): void {
    const name = this.nameOf(product);
    const { ids = [] } = this.shown.get(name) ?? {};
    this.shown.set(name, { since: Date.now(), ids: [...ids, orderId] });
  }

  private nameOf(product: ProductItemType): string {
    const { Id, Numbers } = this.identityService.getIdentity() ?? {};
    return `${Id}/${Numbers?.TmcId}/${product}`;
  }
}
