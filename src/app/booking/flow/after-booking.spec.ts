import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { OrderChanges } from '@app/core/async/order-changes';
import { LanguageHelper } from '@app/core/language/language-helper';
import { OrderStatusType } from '@app/order/models/order-status.models';
import { OrderEntity } from '@app/order/models/order.models';
import { PayOutcome } from '@app/order/payment/pay.models';
import { PayService } from '@app/order/payment/pay.service';
import { BookResult } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { StaffService } from '@app/tmc/staff.service';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, runClockUntil } from '@testing/render';
import { AfterBooking } from './after-booking';
import { Booking } from './booking.models';

const [LIST, CHECK] = ['TmcApiOrderUrl-Order-List', 'TmcApiBookUrl-Home-CheckPay'];
const { Company, Person } = OrderTravelPayType;
const NOW = Date.parse('2030-03-12T08:00:00+08:00');
const ticketOf = (FlightNumber: string) => ({
  Id: '1',
  OrderFlightTrips: [{ FlightNumber, TakeoffTime: '2030-04-01T09:00:00' }],
});
/** The server writes its times in China's zone. */
const JUST_MADE = {
  InsertTime: '2030-03-12T08:00:05',
  OrderFlightTickets: [ticketOf('BX1')],
  OrderPassengers: [{ Name: '林知远' }],
};
const BOOKED = { trips: ['BX1 2030-04-01'], travellers: [['林知远']] };
const OLD_ORDER = { Id: '6', InsertTime: '2030-03-12T07:40:00' };

@Component({ template: '' })
class BookingPage {
  readonly afterBooking = new AfterBooking();
}

function setUp(answer: BookResult = { TradeNo: '7', IsCheckPay: true }) {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'], now: NOW });
  logInAs();
  const orders: OrderEntity[] = [OLD_ORDER];
  const api = fakeApi({ [LIST]: () => ({ Orders: orders }), [CHECK]: () => true });
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const pay = vi.spyOn(TestBed.inject(PayService), 'pay').mockResolvedValue('paid');
  const book = vi.fn(async () => answer);
  const { component, fixture } = render(BookingPage);
  const run = (more?: Partial<Booking>, page = component) =>
    runClockUntil(page.afterBooking.run({ product: 1, payType: Person, book, ...BOOKED, ...more }));
  const runOnNewPage = () => run({}, render(BookingPage).component);
  const checkout = () => navigate.mock.calls.find(([[path]]) => path === 'checkout-success')?.[1]?.queryParams;
  return { api, orders, book, pay, navigate, run, runOnNewPage, checkout, fixture, dialogs: fakeDialogs(false, false) };
}

describe('AfterBooking', () => {
  it('books and pays once for two taps, without a look at other orders', async () => {
    const { api, book, pay, run, checkout } = setUp();
    const destination = () => ({ cityCode: '3101', date: '2030-03-12' });
    await Promise.all([run({ destination }), run({ destination })]);
    expect(book).toHaveBeenCalledOnce();
    expect(pay.mock.calls).toMatchObject([[{ orderId: '7' }, [{ value: 'quickexpress' }], expect.anything()]]);
    const order = { tabId: 1, orderId: '7', isApproval: false, isCheckPay: true, payResult: true };
    expect(checkout()).toEqual({ ...order, ...destination() });
    expect(api.sent(LIST)).toEqual([]);
  });

  it.each([
    ['the company pays', {}, { payType: Company }, { isCheckPay: false, payResult: true }],
    ['the server asks for no payment check', {}, {}, { isCheckPay: true, payResult: false }],
    ['an approval comes first', { IsCheckPay: true, HasTasks: true }, {}, { isApproval: true, payResult: false }],
    ['the order is only saved', { IsCheckPay: true }, { isSave: true }, { isCheckPay: true, payResult: false }],
  ])('starts no payment when %s', async (_, answer, booking, query) => {
    const { pay, run, checkout } = setUp({ TradeNo: '7', ...answer });
    await run(booking);
    expect(pay).not.toHaveBeenCalled();
    expect(checkout()).toMatchObject(query);
  });

  it.each<[PayOutcome, object]>([
    ['unpaid', {}],
    ['unknown', { isConfirming: true }],
  ])('passes the payment result "%s" on to the checkout page', async (outcome, more) => {
    const { pay, run, checkout } = setUp();
    pay.mockResolvedValue(outcome);
    await run();
    const order = { tabId: 1, orderId: '7', isApproval: false, isCheckPay: true, payResult: false };
    expect(checkout()).toEqual({ ...order, ...more });
  });

  it('gives up the payment check after six refusals', async () => {
    const { api, run, checkout, dialogs } = setUp();
    fakeApi({ [CHECK]: () => refusal() });
    await run();
    expect(api.sent(CHECK)).toHaveLength(6);
    expect(dialogs.alerts).toEqual(['您的订单正在预订，请稍后到“我的订单”中支付']);
    expect(checkout()).toMatchObject({ payResult: false });
  });

  it('reports that the server has cancelled the order, instead of asking the user to pay later', async () => {
    const { run, checkout, dialogs } = setUp({ TradeNo: '7', IsCheckPay: true, HasTasks: true });
    const Order = { Id: '7', Status: OrderStatusType.Cancel, TotalAmount: 100 };
    fakeApi({ [CHECK]: () => refusal(), 'TmcApiOrderUrl-Order-Detail': () => ({ Order }) });
    await run();
    expect(dialogs.alerts).toEqual([expect.stringMatching(/已取消[^]*重新预订/)]);
    expect(checkout()).toMatchObject({ isCancelled: true, payResult: false });
  });

  it('uses the interval and the number of payment checks that the booking sets', async () => {
    const { api, run } = setUp();
    fakeApi({ [CHECK]: () => refusal() });
    const start = Date.now();
    await run({ payCheck: { interval: 5000, tries: 4 } });
    expect(api.sent(CHECK)).toHaveLength(4);
    expect(Date.now() - start).toBeGreaterThanOrEqual(20_000);
  });

  it.each<[string, BookResult, Partial<Booking>, string[], number]>([
    ['pay before the approval', { IsCheckPay: true, HasTasks: true }, {}, [], 1],
    ['read about the approval', { IsCheckPay: true, HasTasks: true }, { isToldToWait: () => true }, ['需要审批'], 0],
    ['read that he must wait', {}, { isToldToWait: () => true }, ['正在预订'], 0],
    ['pay without a payment check', {}, { isPayableUnchecked: true }, [], 1],
    ['read only the closing notice', { IsCheckPay: true }, { closingNotice: '下单成功!' }, ['下单成功!'], 0],
  ])('lets a secretary %s, depending on the options of the booking', async (_, answer, terms, alerts, payments) => {
    const { pay, run, dialogs } = setUp({ TradeNo: '7', ...answer });
    vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(false);
    await run(terms);
    expect(dialogs.alerts).toEqual(alerts.map((words) => expect.stringContaining(words)));
    expect(pay).toHaveBeenCalledTimes(payments);
  });

  it('opens the order list instead of the checkout page, before the payment page opens', async () => {
    const { pay, navigate, run, runOnNewPage, dialogs } = setUp();
    pay.mockImplementationOnce(async (_bill, _ways, beforeLeaving) => {
      await beforeLeaving?.();
      expect(navigate).toHaveBeenCalled();
      // The list loads again when a running change ends.
      expect(TestBed.inject(OrderChanges).isAnyRunning).toBe(false);
      return 'unpaid';
    });
    await run({ lastPage: 'order-list' });
    expect(navigate.mock.calls).toEqual([
      [['order-list'], { queryParams: { tabId: 1 }, animationDirection: 'forward' }],
    ]);
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([]);
  });

  it('does not repeat a payment check that takes a minute', async () => {
    const { api, run, checkout } = setUp();
    fakeApi({ [CHECK]: () => (vi.advanceTimersByTime(60_000), networkFailure()) });
    await run();
    expect(api.sent(CHECK)).toHaveLength(1);
    expect(checkout()).toMatchObject({ payResult: false });
  });

  it('continues the payment checks after the user has switched to another app for a while', async () => {
    const { api, run, checkout } = setUp();
    const lookAway = () => {
      vi.setSystemTime(Date.now() + 90_000);
      document.dispatchEvent(new Event('visibilitychange'));
    };
    // The user leaves the app twice: during a check, which fails because of it, and between two checks.
    const answers: FakeMethod[] = [() => (lookAway(), networkFailure()), () => (setTimeout(lookAway, 1000), refusal())];
    fakeApi({ [CHECK]: (data, call) => answers.shift()?.(data, call) ?? true });
    await run();
    expect(api.sent(CHECK)).toHaveLength(3);
    expect(checkout()).toMatchObject({ payResult: true });
  });

  it('reports that no order was created, and can then book again', async () => {
    const { book, run } = setUp({ TradeNo: '0', Message: '舱位已售完' });
    await expect(run()).rejects.toBe('订单未能生成：舱位已售完');
    await expect(run()).rejects.toContain('未能生成');
    expect(book).toHaveBeenCalledTimes(2);
  });

  it('shows the message of an answer without an order number', async () => {
    const { run, dialogs } = setUp({ Message: '舱位已售完' });
    await run();
    expect(dialogs.alerts).toEqual([expect.stringMatching(/没有查到[^]*舱位已售完/)]);
  });

  it.each<[string, () => Promise<BookResult>]>([
    ['times out', () => Promise.reject(LanguageHelper.getApiTimeoutTip())],
    ['is answered by a gateway', () => Promise.reject({ error: 'upstream' })],
    ['is answered without an order number', async () => ({ IsCheckPay: true })],
  ])('finds the order of a booking that %s', async (_, answer) => {
    const { book, orders, run, checkout } = setUp();
    book.mockImplementation(() => {
      const colleague = { OrderPassengers: [{ Name: '周明漪' }] };
      const made = [{ Id: '10', ...colleague }, { Id: '9', Status: OrderStatusType.Cancel }, { Id: '8' }];
      orders.unshift(...made.map((order) => ({ ...JUST_MADE, ...order })));
      return answer();
    });
    await run();
    expect(checkout()).toMatchObject({ orderId: '8', payResult: true });
  });

  it.each([
    ['the company pays', Company, OrderStatusType.Finish, { isCheckPay: false, isApproval: false }],
    ['an approval comes first', Person, OrderStatusType.WaitHandle, { isCheckPay: true, isApproval: true }],
  ])('does not ask for the payment of an order found in the list if %s', async (_, payType, Status, query) => {
    const { book, orders, pay, run, checkout } = setUp();
    book.mockImplementation(async () => (orders.unshift({ Id: '8', Status, ...JUST_MADE }), {}));
    await run({ payType });
    expect(pay).not.toHaveBeenCalled();
    expect(checkout()).toMatchObject(query);
  });

  it("finds the order of an unanswered booking if the phone's clock is ten minutes ahead", async () => {
    const { book, orders, run, checkout } = setUp();
    vi.setSystemTime(NOW + 10 * 60_000);
    book.mockImplementation(async () => (orders.unshift({ Id: '8', ...JUST_MADE }), {}));
    await run();
    expect(checkout()).toMatchObject({ orderId: '8' });
  });

  it.each<[string, FakeMethod, string]>([
    ['is not in the list', () => ({ Orders: [OLD_ORDER] }), '暂时没有查到这笔订单'],
    ['cannot be searched for', networkFailure, '暂时无法确认订单是否已生成'],
  ])('opens the order list without a payment if the order of an unanswered booking %s', async (_, list, words) => {
    const { book, pay, navigate, run, dialogs } = setUp();
    book.mockImplementation(async () => (fakeApi({ [LIST]: list }), {}));
    dialogs.answers.unshift(true);
    await run({ product: 3 });
    expect(dialogs.alerts).toEqual([expect.stringContaining(words)]);
    expect(navigate.mock.calls).toEqual([[['order-list'], { queryParams: { tabId: 3 } }]]);
    expect(pay).not.toHaveBeenCalled();
  });

  it.each([
    ['its order exists', 10, () => ({ Orders: [{ Id: '8', ...JUST_MADE }, OLD_ORDER] }), '已生成订单 8'],
    ['the orders cannot be loaded', 10, networkFailure, '暂时无法确认'],
    ['the server may still be processing it', 0, () => ({ Orders: [OLD_ORDER] }), '暂时无法确认'],
  ])('asks before the next booking after an unanswered one if %s', async (_, minutes, list, warning) => {
    const { book, navigate, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    vi.advanceTimersByTime(minutes * 60_000);
    fakeApi({ [LIST]: list });

    dialogs.answers.splice(0, 2, true, false);
    await runOnNewPage();
    expect(dialogs.alerts.at(-1)).toContain(warning);
    expect(navigate.mock.calls).toEqual([[['order-list'], { queryParams: { tabId: 1 } }]]);
    expect(book).toHaveBeenCalledOnce();
    await runOnNewPage();
    expect(book).toHaveBeenCalledTimes(2);
  });

  it('warns no more of an order that the user has looked at', async () => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    orders.unshift({ Id: '7', ...JUST_MADE });
    dialogs.answers.splice(0, 2, true);
    await runOnNewPage();
    dialogs.alerts.length = 0;
    await runOnNewPage();
    expect([book.mock.calls.length, dialogs.alerts]).toEqual([2, []]);
  });

  it('reports a missing network at once, and does not warn before the next booking', async () => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await expect(run()).rejects.toBe(LanguageHelper.getOfflineTip());
    onLine.mockReturnValue(true);
    orders.unshift({ Id: '7', ...JUST_MADE });
    await runOnNewPage();
    expect([book.mock.calls.length, dialogs.alerts]).toEqual([2, []]);
  });

  it.each([
    ['had no network', false, LanguageHelper.getNetworkErrorTip()],
    ['was refused', true, '价格已变动'],
  ])('warns again of an unanswered booking if the one after "book anyway" %s', async (_, isOnline, reason) => {
    const { book, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
    book.mockRejectedValueOnce(reason);
    await expect(runOnNewPage()).rejects.toBeTruthy();
    dialogs.alerts.length = 0;
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([expect.stringContaining('可能重复预订')]);
  });

  it('warns of the first order before the third booking if the second one got no answer either', async () => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValue(LanguageHelper.getNetworkErrorTip());
    await run();
    // The first order turns up between the question and the second booking, which is for another trip.
    const ask = vi.spyOn(AppHelper, 'askYesOrNo');
    ask.mockImplementationOnce(async () => (orders.unshift({ Id: '7', ...JUST_MADE }), false));
    await run({ trips: ['BX2 2030-04-01'] });
    dialogs.alerts.length = 0;
    await runOnNewPage();
    expect(dialogs.alerts[0]).toContain('已生成订单 7');
  });

  it('does not warn of a new order for another trip, which a colleague has made', async () => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    vi.advanceTimersByTime(10 * 60_000);
    orders.unshift({ Id: '7', ...JUST_MADE, OrderFlightTickets: [ticketOf('BX2')] });
    dialogs.alerts.length = 0;
    await runOnNewPage();
    expect([book.mock.calls.length, dialogs.alerts]).toEqual([2, []]);
  });

  it('does not warn of an order made elsewhere if an unanswered booking has created none', async () => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    vi.advanceTimersByTime(10 * 60_000);
    dialogs.alerts.length = 0;
    book.mockRejectedValueOnce('价格已变动');
    await expect(runOnNewPage()).rejects.toBe('价格已变动');
    orders.unshift({ Id: 'made elsewhere', ...JUST_MADE });
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([]);
  });

  it.each([
    ['the checkout page', false],
    ['a warning', true],
  ])('does not mistake an order that %s has shown for the unanswered one', async (_, isLostToo) => {
    const { book, orders, run, runOnNewPage, dialogs } = setUp();
    dialogs.answers.push(false);
    if (isLostToo) book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    orders.unshift({ Id: '7', ...JUST_MADE });
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    await runOnNewPage();
    expect(dialogs.alerts.at(-1)).toContain('上一次预订没有收到结果');
  });

  it('does not warn of an unanswered booking from hours ago', async () => {
    const { book, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(LanguageHelper.getNetworkErrorTip());
    await run();
    vi.advanceTimersByTime(3 * 3_600_000);
    fakeApi({ [LIST]: networkFailure });
    dialogs.alerts.length = 0;
    await runOnNewPage();
    expect([book.mock.calls.length, dialogs.alerts]).toEqual([2, []]);
  });

  it('warns only of an order for which the checkout page was never shown', async () => {
    const { book, orders, fixture, run, runOnNewPage, dialogs } = setUp();
    await runOnNewPage();
    book.mockResolvedValueOnce({ TradeNo: '8' });
    await expect(run({ onPlaced: () => fixture.destroy() })).rejects.toBeInstanceOf(CancelledError);
    orders.unshift({ Id: '8', ...JUST_MADE }, { Id: '7', ...JUST_MADE });
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([expect.stringContaining('已生成订单 8')]);
  });

  it('names the order if the checkout page cannot be loaded, and warns of it before the next booking', async () => {
    const { orders, navigate, run, runOnNewPage, dialogs } = setUp();
    navigate.mockRejectedValueOnce(new TypeError('Failed to fetch dynamically imported module'));
    await expect(run()).rejects.toContain('订单 7 已生成');
    orders.unshift({ Id: '7', ...JUST_MADE });
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([expect.stringContaining('已生成订单 7')]);
  });

  it('warns only the same user of a booking that was interrupted by a logout', async () => {
    const { book, run, runOnNewPage, dialogs } = setUp();
    book.mockRejectedValueOnce(new CancelledError());
    await expect(run()).rejects.toBeInstanceOf(CancelledError);
    logInAs('1002');
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([]);
    logInAs();
    await runOnNewPage();
    expect(dialogs.alerts).toEqual([expect.stringContaining('可能重复预订')]);
  });

  it('stops when its page is closed', async () => {
    const { api, fixture, run, checkout } = setUp();
    await expect(run({ onPlaced: () => fixture.destroy() })).rejects.toBeInstanceOf(CancelledError);
    expect(api.sent(CHECK)).toEqual([]);
    expect(checkout()).toBeUndefined();
  });
});
