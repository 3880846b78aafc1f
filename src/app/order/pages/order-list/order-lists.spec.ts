import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { of } from 'rxjs';
import { OrderChanges } from '@app/core/async/order-changes';
import { fakeApi, later, networkFailure } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { OrderService } from '../../order.service';
import { PayService } from '../../payment/pay.service';
import { AgentOrderListPage } from '../agent-order-list/agent-order-list.page';
import { OrderListDfPage } from './order-list-df.page';

const ORDERS = 'TmcApiOrderUrl-Order-List';

describe.each<[string, Type<{ ionViewWillEnter(): void }>]>([
  ["a traveller's list", OrderListDfPage],
  ["an agent's list", AgentOrderListPage],
])('%s', (_, Page) => {
  it('reloads only after a payment or a cancellation, and is cleared when another user logs in', async () => {
    logInAs();
    const order = { Id: '7', StatusName: '等待支付' };
    const api = fakeApi({ [ORDERS]: () => ({ Orders: [order] }) });
    const { component, element } = render(Page);
    const enter = () => runInZone(() => component.ionViewWillEnter());
    enter();
    await vi.waitFor(() => expect(element.textContent).toContain('等待支付'));
    enter();
    expect(api.sent(ORDERS)).toHaveLength(1);

    order.StatusName = '完成';
    await TestBed.inject(OrderChanges).track(Promise.resolve());
    enter();
    await vi.waitFor(() => expect(element.textContent).toContain('完成'));
    expect(api.sent(ORDERS)).toHaveLength(2);

    const cancellation = later();
    void TestBed.inject(OrderChanges).track(cancellation.promise);
    enter();
    order.StatusName = '已取消';
    cancellation.resolve(true);
    await vi.waitFor(() => expect(element.textContent).toContain('已取消'));
    expect(api.sent(ORDERS)).toHaveLength(3);

    runInZone(() => logInAs('1002'));
    await settle();
    expect(element.textContent).not.toContain('已取消');
  });
});

it('a search is kept after a cancelled payment, and reset after a new order', async () => {
  logInAs();
  const api = fakeApi({ [ORDERS]: () => ({ Orders: [{ Id: '7' }] }) });
  const { component } = render(OrderListDfPage);
  await runInZone(() => component.doRefresh({ passengerName: '林' }));
  for (const kind of ['payment', undefined] as const) {
    const asked = api.sent(ORDERS).length;
    await TestBed.inject(OrderChanges).track(Promise.resolve(), kind);
    runInZone(() => component.ionViewWillEnter());
    await vi.waitFor(() => expect(api.sent(ORDERS)).toHaveLength(asked + 1));
    await settle();
  }
  expect(api.sent(ORDERS).map(({ Passenger }) => Passenger)).toEqual([undefined, '林', '林', undefined]);
});

it.each([
  ['does not pay again if the order was paid on its own page', true, { Status: 2 }, 0],
  ['does not pay again if only the variables show the payment', true, { Variables: '{"TravelPayType":2}' }, 0],
  ['does not pay again if only the paid amount shows the payment', true, { PayAmount: 100 }, 0],
  ['opens the payment again if it was cancelled on the page of the order', true, {}, 1],
  ['opens the payment again if it was cancelled in the list', false, {}, 1],
])('a tap on an outdated card %s', async (_, isPaidAbove, change, payments) => {
  logInAs();
  const order = { Id: '7', Status: 4, TotalAmount: 100, Variables: '{"isPay":true,"TravelPayType":2}' };
  const answer = later();
  const api = fakeApi({ [ORDERS]: () => (api.sent(ORDERS).length > 1 ? answer.promise : { Orders: [order] }) });
  const giveUp = () => TestBed.inject(OrderChanges).track(Promise.resolve('unpaid' as const), 'payment');
  const pay = vi.spyOn(TestBed.inject(PayService), 'pay').mockImplementation(giveUp);
  const { component, element } = render(OrderListDfPage);
  const button = () => element.querySelector<HTMLElement>('app-order-block button');
  await vi.waitFor(() => expect(button()?.textContent).toContain('去支付'));
  if (isPaidAbove) await giveUp().then(() => runInZone(() => component.ionViewWillEnter()));
  else button()?.click();
  await settle();
  pay.mockClear();
  button()?.click();
  await settle();
  expect(pay).not.toHaveBeenCalled();
  answer.resolve({ Orders: [{ ...order, ...change }] });
  await vi.waitFor(() => expect(component.feed.isLoading).toBe(false));
  await settle();
  expect(pay).toHaveBeenCalledTimes(payments);
});

/** Loads the order as its page does, without rendering the page. */
async function lookAtOrder() {
  await TestBed.inject(OrderService).getOrderDetailAsync('7');
}

it.each<[string, Type<{ ionViewWillEnter(): void }>, (enter: () => void) => unknown]>([
  ['list on resume', OrderListDfPage, () => document.dispatchEvent(new Event('visibilitychange'))],
  ["agent's list on resume", AgentOrderListPage, () => document.dispatchEvent(new Event('visibilitychange'))],
  ['list after the user has opened the order', OrderListDfPage, (enter) => lookAtOrder().then(enter)],
  ["agent's list after the user has opened the order", AgentOrderListPage, (enter) => lookAtOrder().then(enter)],
])('an approved order is updated in the %s, and stays there without a network', async (_, Page, comeBack) => {
  logInAs();
  const order = { Id: '7', Status: 3, StatusName: '等待处理' };
  let isOnline = true;
  const api = fakeApi({
    [ORDERS]: () => (isOnline ? { Orders: [order] } : networkFailure()),
    'TmcApiOrderUrl-Order-Detail': () => ({ Order: order }),
  });
  const { component, element } = render(Page);
  const enter = () => runInZone(() => component.ionViewWillEnter());
  enter();
  await vi.waitFor(() => expect(element.textContent).toMatch(/等待(处理|审批)/));
  await lookAtOrder();
  enter();
  expect(api.sent(ORDERS)).toHaveLength(1);

  Object.assign(order, { Status: 4, StatusName: '等待支付' });
  for (isOnline of [false, true]) {
    const asked = api.sent(ORDERS).length;
    await comeBack(enter);
    await vi.waitFor(() => expect(api.sent(ORDERS)).toHaveLength(asked + 1));
    await settle();
    expect(element.querySelectorAll('app-order-block')).toHaveLength(1);
  }
  await vi.waitFor(() => expect(element.textContent).toContain('等待支付'));
});

it.each([
  { tabId: '1', Type: 'Flight', path: '/order-flight-detail', queryParams: { orderId: '7' } },
  { tabId: '2', Type: 'Train', path: '/order-train-detail', queryParams: { orderId: '7' } },
  { tabId: '3', Type: 'Hotel', path: '/order-hotel-detail', queryParams: { orderId: '7' } },
  { tabId: '7', Type: 'Car', path: '/order-car-detail', queryParams: { Id: '7' } },
])('shows the $Type orders, and opens one with the Enter key unless a button has the focus', async (row) => {
  const { tabId, Type, path, queryParams } = row;
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams: of({ tabId }) } });
  logInAs();
  const api = fakeApi({ [ORDERS]: () => ({ Orders: [{ Id: '7', Variables: '{"isPay":true}' }] }) });
  const { element } = render(OrderListDfPage);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const card = await vi.waitUntil(() => element.querySelector('app-order-item-df'));
  for (const focused of [card.querySelector('button'), card])
    focused?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
  expect(api.sent(ORDERS)).toMatchObject([{ Type }]);
  expect(navigate.mock.calls).toEqual([[[path], { queryParams }]]);
});
