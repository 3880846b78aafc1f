import { ProductItemType } from '@app/order/models/product-tabs';
import { PayWay } from '@app/order/payment/pay.models';
import { BookResult } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';

/** How the orders of a booking page are paid, and which page opens at the end. */
export interface BookingTerms {
  /** By default the checkout page. The order list opens on the product's tab. */
  lastPage?: 'checkout-success' | 'order-list';
  /** The destination for which the checkout page recommends hotels. Called after `onPlaced`. */
  destination?(): { cityCode?: string; cityName?: string; date?: string };
  /** By default every 3 s, six times. */
  payCheck?: { interval: number; tries: number };
  /** Whether the user pays at once if the server asks for no payment check. By default such an order is not paid here. */
  isPayableUnchecked?: boolean;
  /** By default quick pay, when the traveller pays himself. */
  extraPayWays?: readonly PayWay[];
  /**
   * Whether the user is told that the order is still being booked, or that it can be paid only after its approval. By default
   * only self-bookers are told. Users who are not told about the approval pay at once.
   */
  isToldToWait?(isSelf: boolean, order: BookResult): boolean;
  /** If set, the user sees only this message, and there is no payment check and no payment. */
  closingNotice?: string;
}

/** One checked booking, ready to be sent. */
export interface Booking extends BookingTerms {
  product: ProductItemType;
  /** Sends the booking request. A refusal rejects with its message, or with the whole answer. */
  book(): Promise<BookResult | null | undefined>;
  /**
   * The flights, trains or stays, as `tripOf` names them. If the response is lost, they tell its order from others. They are
   * stored on the device, so they must not contain personal data.
   */
  trips: string[];
  /** For each traveller, the names and document numbers under which his order may list him. Never stored. */
  travellers: (string | undefined)[][];
  /** Called as soon as the order exists, before any payment. */
  onPlaced?(orderId: string): void;
  payType?: OrderTravelPayType;
  /** An agent only saves the order: no payment follows. */
  isSave?: boolean;
}

/** The product's part of a `BookingFlow`. */
export interface BookingSteps<Form> {
  product: ProductItemType;
  hasChoices(): boolean;
  loadForm(previous?: Form): Promise<Form>;
  /** Called when the form is shown, but not if a newer load has replaced it. */
  onShown?(form: Form): void;
  /** Called before the user is asked whether to refresh. Return false to cancel the refresh. */
  mayRefresh?(): Promise<boolean>;
  /** Runs the product's checks and questions. Return false to stop the booking. */
  mayBook(form: Form): Promise<boolean>;
  bookingOf(form: Form, isSave: boolean): Omit<Booking, 'product' | 'isSave'>;
  /** Handles a failed booking. Errors that it throws are shown to the user. Without it, every failure is shown. */
  onFailure?(reason: unknown): Promise<void>;
}
