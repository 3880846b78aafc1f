import { inject } from '@angular/core';
import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { IdentityService } from '@app/core/identity/identity.service';
import { isSameId } from '@app/core/models/same-id';
import { ExpiringEntry, ExpiringStorage, ageOf } from '@app/order/expiring-storage';
import { OrderStatusType } from '@app/order/models/order-status.models';
import { OrderEntity } from '@app/order/models/order.models';
import { ProductItemType } from '@app/order/models/product-tabs';
import { isOneOf } from '@app/order/order-rules';

/** How far the phone's clock may run ahead of the server's. */
const CLOCK_DRIFT = 5 * 60_000;
/** How long the server may still process a request after the connection has broken. */
const WORKING_TIME = 2 * 60_000;

/** A booking that was sent, but whose order the user has not seen. The ids are of orders that it cannot have made. */
export interface LostBooking extends ExpiringEntry {
  /** The newest orders before it was sent. If they could not be read, only the time tells which orders are new. */
  earlierIds?: string[];
  /** The orders that the user had already seen. */
  shownIds?: string[];
}

interface ShownOrders extends ExpiringEntry {
  ids: string[];
}

/** A booking that is being sent. */
export interface SentBooking {
  /** Those of the newest orders that this booking may have made. */
  ownOrders(newest?: readonly OrderEntity[]): OrderEntity[];
  /** Also those that a lost booking before it may have made and the user has not seen. */
  unseenOrders(newest?: readonly OrderEntity[]): OrderEntity[];
  /** Call it if certainly no order was made. A lost booking before this one stays noted. */
  takeBack(): void;
}

export const mayStillCome = (lost: LostBooking) => ageOf(lost) < WORKING_TIME;

const idsOf = (orders?: readonly OrderEntity[]) => orders?.map(({ Id }) => Id);

const isAmong = ({ Id }: OrderEntity, ids: readonly string[] = []) => ids.some((id) => isSameId(id, Id));

/** The orders that the lost booking may have made, without the cancelled ones. */
export function ordersSince(lost: LostBooking, newest: readonly OrderEntity[] = []): OrderEntity[] {
  const { since, earlierIds, shownIds } = lost;
  // The server writes its times in China's zone, wherever the traveller is.
  const isRecent = ({ InsertTime }: OrderEntity) => domesticTimeStamp(InsertTime) > since - CLOCK_DRIFT;
  const isNew = (order: OrderEntity) => (earlierIds ? !isAmong(order, earlierIds) : isRecent(order));
  return newest.filter(
    (order) => isNew(order) && !isAmong(order, shownIds) && !isOneOf(order.Status, OrderStatusType.Cancel),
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

  /** Call it right before the booking is sent, with the newest orders if they could be read. */
  note(product: ProductItemType, earlier?: readonly OrderEntity[]): SentBooking {
    const name = this.nameOf(product);
    const since = Date.now();
    const shownIds = this.shown.get(name)?.ids;
    const own: LostBooking = earlier ? { since, earlierIds: idsOf(earlier) } : { since, shownIds };
    const lostBefore = this.lost.get(name);
    // If the booking before this one was lost too, the user has not seen its order either.
    const first = lostBefore ? { ...lostBefore, shownIds } : own;
    // That order may be in the list by now. If it were noted as an earlier one, the next booking would not warn of it.
    const unseen = ordersSince(first, earlier);
    const earlierIds = idsOf(earlier?.filter((order) => !unseen.includes(order))) ?? first.earlierIds;
    this.lost.set(name, { ...own, earlierIds });
    return {
      ownOrders: (newest) => ordersSince(own, newest),
      unseenOrders: (newest) => ordersSince(first, newest),
      takeBack: () => (lostBefore ? this.lost.set(name, lostBefore) : this.lost.delete(name)),
    };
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
