import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { OrderEntity } from '@app/order/models/order.models';
import { afterBookingTexts } from './after-booking.texts';

/**
 * Warns the user about duplicate orders. If the connection breaks during a request, the browser may send it again by itself.
 * The warning is shown once, and only when the caller asks for it, because the next alert would close it unread.
 */
export class RepeatWarning {
  private orderIds: string[] = [];
  private readonly lookup: Promise<unknown>;

  constructor(ordersOfBooking: Promise<OrderEntity[]>) {
    this.lookup = ordersOfBooking.then(
      (orders) => (this.orderIds = orders.map(({ Id }) => Id)),
      // The booking has succeeded even if this request fails.
      () => undefined,
    );
  }

  async showIfLoaded(): Promise<void> {
    const orderIds = this.orderIds.splice(0);
    if (orderIds.length > 1) await AppHelper.alert(localize(afterBookingTexts).repeated(orderIds), true);
  }

  async showWhenLoaded(): Promise<void> {
    await this.lookup;
    await this.showIfLoaded();
  }
}
