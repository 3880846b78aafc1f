import { OrderEntity } from '@app/order/models/order.models';
import { ProductItemType } from '@app/order/models/product-tabs';
import { PayWay } from '@app/order/payment/pay.models';
import { BookResult } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';

/** How a booking page's orders are paid, and where they end. */
export interface BookingTerms {
  /** By default the checkout page. The order list opens on the product's tab. */
  lastPage?: 'checkout-success' | 'order-list';
  /** For the hotels that the checkout page recommends. Asked after `onPlaced`. */
  destination?(): { cityCode?: string; cityName?: string; date?: string };
  /** By default every 3 s, six times. */
  payCheck?: { interval: number; tries: number };
  /** An order for which the server asks no check is paid at once; by default it is not paid from here. */
  isPayableUnchecked?: boolean;
  /** By default quick pay, when the traveller pays himself. */
  extraPayWays?: readonly PayWay[];
  /**
   * Who hears that the order is still being booked, or is to be paid after its approval: by default a self-booker.
   * Whoever is not told of the approval pays at once.
   */
  isToldToWait?(isSelf: boolean, order: BookResult): boolean;
  /** When set, it is all that is said: nothing is checked or paid. */
  closingNotice?: string;
}

/** One checked booking, ready to be sent. */
export interface Booking extends BookingTerms {
  product: ProductItemType;
  /** Sends the booking request. A refusal rejects with its message, or with the whole answer. */
  book(): Promise<BookResult | null | undefined>;
  /** Recognises this booking among the newest orders. Better too strict than too lax. */
  isItsOrder(order: OrderEntity): boolean;
  /** Called as soon as the order exists, before any payment. */
  onPlaced?(orderId: string): void;
  payType?: OrderTravelPayType;
  /** An agent only saves the order: no payment follows. */
  isSave?: boolean;
}

/** What a product gives to its `BookingFlow`. */
export interface BookingSteps<Form> {
  product: ProductItemType;
  hasChoices(): boolean;
  loadForm(previous?: Form): Promise<Form>;
  /** Not called for a form that a newer load has overtaken. */
  onShown?(form: Form): void;
  /** Comes before the question whether to refresh. */
  mayRefresh?(): Promise<boolean>;
  /** Checks, consent, time-out: in the product's own order. */
  mayBook(form: Form): Promise<boolean>;
  bookingOf(form: Form, isSave: boolean): Omit<Booking, 'product' | 'isSave'>;
  /** Hears why a booking came to nothing. What it throws is alerted, as is every failure without it. */
  onFailure?(reason: unknown): Promise<void>;
}
