import { AppHelper } from '@app/core/app-helper/app-helper';
import { textsInUse } from '@app/core/language/text-table';
import { OrderEntity } from '@app/order/models/order.models';
import { afterBookingTexts } from './after-booking.texts';

/**
 * When the line drops under a request, the browser may send it again by itself, and one tap makes two orders.
 * The warning is given once, and only when asked for: the next alert would close it unread.
 */
export class RepeatWarning {
  private orderIds: string[] = [];
  private readonly lookup: Promise<unknown>;

  constructor(ordersOfBooking: Promise<OrderEntity[]>) {
    this.lookup = ordersOfBooking.then(
      (orders) => (this.orderIds = orders.map(({ Id }) => Id)),
      // The booking has succeeded, whatever becomes of this look.
      () => undefined,
    );
  }

  async tellIfKnown(): Promise<void> {
    const orderIds = this.orderIds.splice(0);
    if (orderIds.length > 1) await AppHelper.alert(textsInUse(afterBookingTexts).repeated(orderIds), true);
  }

  async tellWhenKnown(): Promise<void> {
    await this.lookup;
    await this.tellIfKnown();
  }
}
