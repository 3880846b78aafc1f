import { DestroyRef, inject } from '@angular/core';
import { Params, Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { DroppedAnswer } from '@app/core/async/dropped-answer';
import { delay, firstOf } from '@app/core/async/timers';
import { UserScope } from '@app/core/identity/user-scope';
import { LanguageHelper } from '@app/core/language/language-helper';
import { textsInUse } from '@app/core/language/text-table';
import { BookResult } from '@app/tmc/models/booking.models';
import { OrderStatusType, OrderTravelPayType } from '@app/tmc/models/order.models';
import { injectRequests, orElse } from '@app/tmc/requests';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { afterBookingTexts } from './after-booking.texts';
import { LostBooking, findLostOrder, isUnanswered } from './lost-order';
import { OrderListAnswer } from './models/order-request.models';
import { OrderEntity } from './models/order.models';
import { ProductItemType, orderTypeOf } from './models/product-tabs';
import { isPaidByTraveller } from './order-rules';
import { PayOutcome, PayWay } from './payment/pay.models';
import { PayService } from './payment/pay.service';

const SEARCH_TRIES = 3;
const LIST_TIMEOUT = 8;
/** No booking waits longer for the list of earlier orders. */
const EARLIER_ORDERS_WAIT = 1500;

export interface Booking {
  product: ProductItemType;
  /** Sends the booking request. */
  book(): Promise<BookResult | null | undefined>;
  /** Recognises this booking among the newest orders, should its answer get lost. */
  isItsOrder?(order: OrderEntity): boolean;
  /** Called as soon as the order exists, before any payment. */
  onPlaced?(orderId: string): void;
  payType?: OrderTravelPayType;
  /** An agent's offline save: nothing is checked or paid. */
  isSave?: boolean;
  /** By default quick pay, when the traveller pays himself. */
  extraPayWays?: readonly PayWay[];
  /** For the hotels that the last page recommends. */
  destination?: { cityCode?: string; cityName?: string; date?: string };
}

type PlacedOrder = BookResult & { TradeNo: string };

/**
 * The road from a checked booking request to the checkout page: order, payment check, payment.
 * Create it in a field initialiser of the page, which must refuse to be left while `isRunning`.
 */
export class AfterBooking {
  isRunning = false;
  /** The waiting overlay is due. */
  isCheckingPay = false;
  /** When set, the overlay shows it in place of the page's own text. */
  notice = '';

  private readonly requests = injectRequests();
  private readonly destroyRef = inject(DestroyRef);
  private readonly payService = inject(PayService);
  private readonly router = inject(Router);
  private readonly staffService = inject(StaffService);
  private readonly tmcService = inject(TmcService);
  private readonly userScope = inject(UserScope);
  private lost?: LostBooking;

  constructor(private readonly poll = { interval: 3000, tries: 6 }) {
    this.userScope.onChange(() => {
      this.lost = undefined;
      this.isRunning = false;
    });
  }

  /** Rejects with a text to show when it is certain that no order was made. */
  async run(booking: Booking): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    let exit: { path: string; queryParams: Params } | undefined;
    try {
      const order = await this.place(booking);
      if (typeof order === 'object')
        exit = { path: 'checkout-success', queryParams: await this.settle(booking, order) };
      else if (await this.askToShowOrders(order))
        exit = { path: 'order-list', queryParams: { tabId: booking.product } };
    } finally {
      this.isRunning = false;
    }
    if (exit && !this.destroyRef.destroyed) await this.router.navigate([exit.path], { queryParams: exit.queryParams });
  }

  private async place(booking: Booking): Promise<PlacedOrder | 'notFound' | 'cannotSearch'> {
    // The order of an earlier try may have come into being since.
    const earlier = this.lost ? await this.search(booking, this.lost, 1) : 'notFound';
    if (earlier !== 'notFound') return earlier;

    const earlierOrders = await firstOf(this.newestOrders(booking), EARLIER_ORDERS_WAIT, () => undefined);
    const sentAt = Date.now();
    try {
      const answer = await booking.book();
      if (!answer?.TradeNo || String(answer.TradeNo) === '0') throw textsInUse(afterBookingTexts).noOrder;
      return { ...answer, TradeNo: answer.TradeNo };
    } catch (reason) {
      if (!isUnanswered(reason)) throw reason;
      this.lost = { sentAt, earlierOrders, isItsOrder: booking.isItsOrder };
      return this.search(booking, this.lost, SEARCH_TRIES);
    }
  }

  private search(booking: Booking, lost: LostBooking, tries: number) {
    return this.behindOverlay(textsInUse(afterBookingTexts).searching, async () => {
      for (let count = 1; ; count++) {
        const orders = await this.newestOrders(booking);
        const order = findLostOrder(orders ?? [], lost);
        if (order) {
          const HasTasks = order.Status === OrderStatusType.WaitHandle;
          return { TradeNo: order.Id, HasTasks, IsCheckPay: isPaidByTraveller(booking.payType) };
        }
        if (count >= tries) return orders ? ('notFound' as const) : ('cannotSearch' as const);
        await this.pause();
      }
    });
  }

  private newestOrders({ product }: Booking): Promise<OrderEntity[] | undefined> {
    const query = { PageIndex: 0, PageSize: 5, Type: orderTypeOf(product) };
    const fields = { Timeout: LIST_TIMEOUT, IsRedirctNoAuthorize: false };
    return this.requests
      .data<OrderListAnswer | null>('TmcApiOrderUrl-Order-List', query, fields)
      .then((answer) => answer?.Orders ?? [], orElse(undefined));
  }

  private askToShowOrders(doubt: 'notFound' | 'cannotSearch'): Promise<boolean> {
    const texts = textsInUse(afterBookingTexts);
    return this.userScope.keep(AppHelper.confirm(texts[doubt], texts.showOrders, texts.stay));
  }

  /** Gives the query of the checkout page. */
  private async settle(booking: Booking, order: PlacedOrder): Promise<Params> {
    this.lost = undefined;
    booking.onPlaced?.(order.TradeNo);
    const outcome = await this.userScope.keep(booking.isSave ? this.confirmSave() : this.pay(booking, order));
    return {
      tabId: booking.product,
      ...booking.destination,
      orderId: order.TradeNo,
      isApproval: !!order.HasTasks,
      isCheckPay: !!order.IsCheckPay || isPaidByTraveller(booking.payType),
      payResult: outcome === 'paid',
      ...(outcome === 'unknown' && { isConfirming: true }),
    };
  }

  private async confirmSave(): Promise<PayOutcome> {
    await AppHelper.alert(textsInUse(afterBookingTexts).saved);
    return 'unpaid';
  }

  private async pay(booking: Booking, { TradeNo, IsCheckPay, HasTasks }: PlacedOrder): Promise<PayOutcome> {
    const isOwnMoney = isPaidByTraveller(booking.payType);
    const isPayable = IsCheckPay && (await this.behindOverlay('', () => this.checkPay(TradeNo)));
    const isSelf = await this.staffService.isSelfBookType();
    if (!isPayable) {
      if (isSelf) await AppHelper.alert(LanguageHelper.Order.getBookTicketWaitingTip(IsCheckPay), true);
      return IsCheckPay || isOwnMoney ? 'unpaid' : 'paid';
    }
    if (isSelf && HasTasks) {
      await AppHelper.alert(LanguageHelper.Order.getBookTicketWaitingApprovToPayTip(), true);
      return 'unpaid';
    }
    const extraWays = booking.extraPayWays ?? (isOwnMoney ? [this.tmcService.getQuickexpressPayWay()] : []);
    return this.payService.pay({ orderId: TradeNo }, extraWays);
  }

  /** Seats must be held before an order can be paid, and that takes the server a while. */
  private async checkPay(orderId: string): Promise<boolean> {
    for (let count = 0; count < this.poll.tries; count++) {
      await this.pause();
      if (await this.whileHere(this.tmcService.checkPay(orderId, false))) return true;
    }
    return false;
  }

  private async behindOverlay<T>(notice: string, work: () => Promise<T>): Promise<T> {
    this.notice = notice;
    this.isCheckingPay = true;
    try {
      return await work();
    } finally {
      this.isCheckingPay = false;
    }
  }

  private pause(): Promise<void> {
    return this.whileHere(delay(this.poll.interval));
  }

  /** Ends the road without a word when the page or its user has gone. */
  private async whileHere<T>(work: Promise<T>): Promise<T> {
    const result = await this.userScope.keep(work);
    if (this.destroyRef.destroyed) throw new DroppedAnswer();
    return result;
  }
}
