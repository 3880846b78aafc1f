import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { DroppedAnswer } from '@app/core/async/dropped-answer';
import { LanguageHelper } from '@app/core/language/language-helper';
import { BookResult } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { StaffService } from '@app/tmc/staff.service';
import { fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { render, runClockUntil } from '@testing/render';
import { AfterBooking, Booking } from './after-booking';
import { PayService } from './payment/pay.service';

const [LIST, CHECK] = ['TmcApiOrderUrl-Order-List', 'TmcApiBookUrl-Home-CheckPay'];
const { Company, Person } = OrderTravelPayType;

@Component({ template: '' })
class BookingPage {
  readonly afterBooking = new AfterBooking();
}

function setUp(answer: BookResult = { TradeNo: '7', IsCheckPay: true }) {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  logInAs();
  const orders = [{ Id: '6' }];
  const api = fakeApi({ [LIST]: () => ({ Orders: orders }), [CHECK]: () => true });
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const pay = vi.spyOn(TestBed.inject(PayService), 'pay').mockResolvedValue('paid');
  const book = vi.fn(async () => answer);
  const { component, fixture } = render(BookingPage);
  const run = (more?: Partial<Booking>) =>
    runClockUntil(component.afterBooking.run({ product: 1, payType: Person, book, ...more }));
  const checkout = () => navigate.mock.calls.find(([[path]]) => path === 'checkout-success')?.[1]?.queryParams;
  return { api, orders, book, pay, run, checkout, fixture, dialogs: fakeDialogs(false, false) };
}

describe('AfterBooking', () => {
  it('books and pays once for two taps', async () => {
    const { book, pay, run, checkout } = setUp();
    await Promise.all([run(), run()]);
    expect(book).toHaveBeenCalledOnce();
    expect(pay.mock.calls).toEqual([[{ orderId: '7' }, [expect.objectContaining({ value: 'quickexpress' })]]]);
    expect(checkout()).toMatchObject({ isCheckPay: true, payResult: true });
  });

  it.each([
    ['the company pays', {}, { payType: Company }, { isCheckPay: false, payResult: true }],
    ['no check is asked for', {}, {}, { isCheckPay: true, payResult: false }],
    ['approval comes first', { IsCheckPay: true, HasTasks: true }, {}, { isApproval: true, payResult: false }],
    ['the order is only saved', { IsCheckPay: true }, { isSave: true }, { isCheckPay: true, payResult: false }],
  ])('starts no payment when %s', async (_, answer, booking, query) => {
    const { pay, run, checkout } = setUp({ TradeNo: '7', ...answer });
    await run(booking);
    expect(pay).not.toHaveBeenCalled();
    expect(checkout()).toMatchObject(query);
  });

  it('gives up the payment check after six refusals', async () => {
    const { api, run, checkout, dialogs } = setUp();
    fakeApi({ [CHECK]: () => refusal() });
    await run();
    expect(api.sent(CHECK)).toHaveLength(6);
    expect(dialogs.alerts).toEqual(['您的订单正在预订，请稍后到“我的订单”中支付']);
    expect(checkout()).toMatchObject({ payResult: false });
  });

  it('says that no order was made, and can be run again', async () => {
    const { book, run } = setUp({ TradeNo: '0' });
    await expect(run()).rejects.toContain('未能生成');
    await expect(run()).rejects.toContain('未能生成');
    expect(book).toHaveBeenCalledTimes(2);
  });

  it('finds the order of a booking whose answer was lost', async () => {
    const { book, orders, run, checkout } = setUp();
    book.mockImplementation(() => {
      orders.unshift({ Id: 'of a colleague' }, { Id: '8' });
      return Promise.reject(LanguageHelper.getApiTimeoutTip());
    });
    await run({ isItsOrder: ({ Id }) => Id !== 'of a colleague' });
    expect(checkout()).toMatchObject({ orderId: '8', payResult: true });
  });

  it('does not book again while the first order cannot be looked for, nor once it has turned up', async () => {
    const { book, run, checkout, dialogs } = setUp();
    book.mockImplementation(() => {
      fakeApi({ [LIST]: networkFailure });
      return Promise.reject(LanguageHelper.getNetworkErrorTip());
    });
    await run();
    await run();
    expect(dialogs.alerts).toEqual(Array(2).fill(expect.stringContaining('暂时无法确认')));

    fakeApi({ [LIST]: () => ({ Orders: [{ Id: '8' }, { Id: '6' }] }) });
    await run();
    expect(book).toHaveBeenCalledOnce();
    expect(checkout()).toMatchObject({ orderId: '8' });
  });

  it('ends with its page', async () => {
    const { api, fixture, run, checkout } = setUp();
    await expect(run({ onPlaced: () => fixture.destroy() })).rejects.toBeInstanceOf(DroppedAnswer);
    expect(api.sent(CHECK)).toEqual([]);
    expect(checkout()).toBeUndefined();
  });
});
