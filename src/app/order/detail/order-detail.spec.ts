import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Params } from '@angular/router';
import { BehaviorSubject, of } from 'rxjs';
import checkmarkCircle from '@icons/checkmark-circle.svg';
import closeCircle from '@icons/close-circle.svg';
import syncCircle from '@icons/sync-circle.svg';
import time from '@icons/time.svg';
import { fakeApi, networkFailure } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { tapButton } from '@testing/pictures';
import { runInZone, render, settle } from '@testing/render';
import { OrderFlightTicketStatusType } from '../models/order-status.models';
import { OrderDetailModel, OrderEntity } from '../models/order.models';
import { carPanes, carSlides } from '../pages/order-car-detail/car-views';
import { OrderCarDetailDfPage } from '../pages/order-car-detail/order-car-detail-df.page';
import { OrderFlightDetailDfPage } from '../pages/order-flight-detail/order-flight-detail-df.page';
import { OrderFlightDetailPage } from '../pages/order-flight-detail/order-flight-detail.page';
import { flightDetailTexts } from '../pages/order-flight-detail/flight-detail.texts';
import { flightPanes, flightSlides } from '../pages/order-flight-detail/flight-views';
import { hotelDetailTexts } from '../pages/order-hotel-detail/hotel-detail.texts';
import { hotelPanes, hotelSlides } from '../pages/order-hotel-detail/hotel-views';
import { trainDetailTexts } from '../pages/order-train-detail/train-detail.texts';
import { trainPanes, trainSlides } from '../pages/order-train-detail/train-views';
import { PayService } from '../payment/pay.service';
import { getOrderPayAmount, getOriginalTickets, openingIdx, otherGuestsOf } from './detail-rules';
import { Section, ShownOrder } from './detail.models';
import { stayBreakdowns, ticketBreakdown } from './prices/breakdowns';

function shownOf(
  fields: Partial<OrderEntity>,
  more: Partial<ShownOrder> = {},
  detail: OrderDetailModel = {},
): ShownOrder {
  return { order: { Id: '1', ...fields }, detail, ...more };
}

const ticket = (Id: string, variables?: object, more = {}) => ({
  Id,
  Key: `k${Id}`,
  Variables: JSON.stringify(variables),
  ...more,
});

const valuesOf = (parts: { sections: Section[] }[], label: string) =>
  parts
    .flatMap(({ sections }) => sections.flatMap(({ groups }) => groups.flatMap(({ rows }) => rows)))
    .filter((row) => row.label === label)
    .map(({ pieces = [] }) => pieces.map(({ text }) => text).join(''));

describe("an order's page", () => {
  const views = {
    flightPanes,
    hotelPanes,
    trainPanes,
    carPanes,
    carSlides,
    flightSlides: (shown: ShownOrder) => flightSlides(shown, flightDetailTexts.chinese),
    hotelSlides: (shown: ShownOrder) => hotelSlides(shown, hotelDetailTexts.chinese),
    trainSlides: (shown: ShownOrder) => trainSlides(shown, trainDetailTexts.chinese),
  };

  it.each(Object.entries(views))('%s shows an order without items, and its approvals', (_, partsOf) => {
    const Histories = [{ Account: { RealName: '周' }, StatusName: '待审批', ExpiredTime: '1800-01-01T00:00:00' }];
    const parts = partsOf(shownOf({}, {}, { Histories }));
    expect(parts[0].sections.map(({ title }) => title)).toEqual(['订单信息', '审批记录']);
    expect(valuesOf(parts, '审批人:')).toEqual(['周(待审批)']);
    expect(JSON.stringify(parts)).not.toContain('1800');
  });

  it.each(Object.entries(views))('%s leaves missing data empty', (_, partsOf) => {
    const bare = { Id: '7', Key: 'k', Variables: '{broken' };
    const shown = shownOf({
      OrderFlightTickets: [{ ...bare, OrderFlightTrips: [{}] }],
      OrderTrainTickets: [{ ...bare, OrderTrainTrips: [{}] }],
      OrderHotels: [bare],
      OrderCars: [bare],
      OrderInsurances: [{ TravelKey: 'k' }],
      OrderPassengers: [{}],
      OrderLinkmans: [{}],
      OrderNumbers: [{ Tag: 'TmcOutNumber' }],
    });
    const written = JSON.stringify(partsOf(shown), (key, value) => (key === 'sign' || key === 'icon' ? '' : value));
    expect(written).not.toMatch(/undefined|NaN|Invalid/);
  });

  it.each(['等待处理', '等待审批'])('shows "Pending approval" in English while the status is %s', (StatusName) => {
    const slides = hotelSlides(shownOf({ StatusName }), hotelDetailTexts.english);
    expect(valuesOf(slides, 'Order Status:')).toEqual(['Pending approval']);
  });

  it.each([
    { TravelPayType: 1, paid: '1215' },
    { TravelPayType: 2, paid: '1223.4' },
    { TravelPayType: 3, paid: '1215' },
    { TravelPayType: 4, paid: '1223.4' },
  ])('shows $paid as paid for the pay type $TravelPayType if the company hides fees', ({ TravelPayType, paid }) => {
    const OrderItems = [
      { Tag: 'Hotel', Amount: 1215 },
      { Tag: 'HotelOnlineFee', Amount: 8.4 },
    ];
    const order = { TravelPayType, OrderItems, OrderPays: [{ Status: 1, Amount: 1223.4 }] };
    const shown = shownOf(order, { tmc: { IsShowServiceFee: false } });
    const { hotelPanes, hotelSlides, trainPanes, trainSlides } = views;
    for (const partsOf of [hotelPanes, hotelSlides, trainPanes, trainSlides]) {
      expect(valuesOf(partsOf(shown), '已付金额:')).toEqual([paid]);
    }
  });

  it.each([
    [1, '预付'],
    [2, '现付'],
    [4, '月结'],
  ])('shows the payment type %i of a stay as %s', (PaymentType, words) => {
    const shown = shownOf({ OrderHotels: [{ Id: '7', PaymentType }] });
    expect(valuesOf([...hotelPanes(shown), ...views.hotelSlides(shown)], '支付方式')).toEqual([words, words]);
  });

  it.each([
    [true, '05车06F可刷身份证进站'],
    [false, '05车06F'],
  ])('shows whether the gate accepts an ID card: %s', (IsAccessByIdCard, seat) => {
    const OrderTrainTickets = [ticket('1', { IsAccessByIdCard }, { Detail: '05车06F', OrderTrainTrips: [{}] })];
    const shown = shownOf({ OrderTrainTickets });
    expect(valuesOf([...trainPanes(shown), ...views.trainSlides(shown)], '座位信息')).toEqual([seat, seat]);
  });

  it.each([
    [ticket('1', {}, { Status: 4 }), checkmarkCircle],
    [ticket('1', {}, { Status: 6 }), closeCircle],
    [ticket('1', { IsScrap: true }, { Status: 4 }), closeCircle],
    [ticket('1', {}, { Status: '11' }), syncCircle],
    [ticket('1', {}, { Status: 3 }), time],
  ])('shows an icon for the status of a ticket (%#)', (one, sign) => {
    const shown = shownOf({ OrderFlightTickets: [one], OrderTrainTickets: [one] });
    expect([flightPanes(shown)[0].sign, trainPanes(shown)[0].sign]).toEqual([sign, sign]);
  });

  it.each([
    { passengers: ['甲', '乙'], names: [] },
    { passengers: ['甲'], names: ['甲'] },
  ])('with the passengers $passengers, shows $names for a stay without a known guest', ({ passengers, names }) => {
    const OrderPassengers = passengers.map((Name) => ({ Id: Name, Name }));
    const shown = shownOf({ OrderPassengers, OrderHotels: [{ Id: '7', Key: 'k', Passenger: { Id: '9' } }] });
    expect(valuesOf(hotelPanes(shown), '姓名')).toEqual(names);
  });

  it.each([
    { isAgent: true, Status: 2, count: 2 },
    { isAgent: true, Status: 9, count: 0 },
    { isAgent: true, Status: 10, count: 0 },
    { isAgent: undefined, Status: 2, count: 0 },
  ])('offers $count notices for a stay in state $Status (agent: $isAgent)', ({ isAgent, Status, count }) => {
    const shown = shownOf({ OrderPassengers: [{}], OrderHotels: [{ Id: '7', Key: 'k', Status }] }, { isAgent });
    expect(hotelPanes(shown)[0].sections.flatMap(({ buttons = [] }) => buttons)).toHaveLength(count);
  });

  it.each([
    ['the outbound flight before its departure', ['12T13:00'], {}, 1],
    ['the outbound flight while it is delayed', ['12T09:00'], {}, 1],
    ['the outbound flight during a stopover', ['11T20:00', '12T13:00'], {}, 1],
    ['the return flight after the outbound one', ['11T20:00'], {}, 0],
    ['the return flight if the outbound one is refunded', ['12T13:00'], { Status: '6' }, 0],
  ])('opens a return trip on %s', (_, takeoffs, more, expected) => {
    vi.setSystemTime(Date.parse('2030-03-12T12:00:00+08:00'));
    const flights = (...times: string[]) => times.map((time) => ({ TakeoffTime: `2030-03-${time}:00` }));
    const OrderFlightTickets = [
      ticket('1', {}, { OrderFlightTrips: flights(...takeoffs), ...more }),
      ticket('2', {}, { OrderFlightTrips: flights('15T08:00') }),
    ];
    expect(openingIdx(flightPanes(shownOf({ OrderFlightTickets })))).toBe(expected);
  });

  it('opens a train order that was changed and then refunded on the refunded ticket', () => {
    const { ChangeTicket, Refunded } = OrderFlightTicketStatusType;
    const OrderTrainTickets = [ticket('1', {}, { Status: ChangeTicket }), ticket('2', {}, { Status: Refunded })];
    const shown = shownOf({ OrderTrainTickets });
    const prices = OrderTrainTickets.map((one) => ticketBreakdown(shown.order, one));
    expect([openingIdx(trainPanes(shown)), openingIdx(prices)]).toEqual([1, 1]);
  });

  it.each([
    [OrderFlightTicketStatusType.Issued, ['04车02F号', '12A']],
    [OrderFlightTicketStatusType.Refunded, []],
    [OrderFlightTicketStatusType.ChangeTicket, []],
  ])('for a train ticket in state %i, highlights %j as its seat and gate', (Status, expected) => {
    const journey = { Status, Detail: '04车02F号', OrderTrainTrips: [{}] };
    const panes = trainPanes(shownOf({ OrderTrainTickets: [ticket('1', { TicketEntrance: '12A' }, journey)] }));
    const rows = panes[0].sections.flatMap(({ groups }) => groups.flatMap((group) => group.rows));
    const strong = rows.flatMap(({ pieces = [] }) => pieces).filter(({ look }) => look === 'strong');
    expect(strong.map(({ text }) => text)).toEqual(expected);
  });

  it('gives a slide to a train ticket without variables, and none to a replaced or void one', () => {
    const OrderTrainTickets = [ticket('1', {}, { Status: '11' }), ticket('2'), ticket('3', { IsScrap: true })];
    expect(views.trainSlides(shownOf({ OrderTrainTickets }))).toMatchObject([{ value: 0 }, { label: '2', value: 2 }]);
  });

  it('shows each ride with its own passenger and cost centre, and sums over all rides', () => {
    const shown = shownOf(
      {
        OrderPassengers: [
          { Id: '1', Name: '甲' },
          { Id: '2', Name: '乙' },
        ],
        OrderCars: [
          { Key: 'a', Passenger: { Id: '2' }, PersonPayAmount: 0.1 },
          { Key: 'b', Passenger: { Id: '0' }, PersonPayAmount: 0.2 },
        ],
        OrderTravels: [
          { Key: 'a', CostCenterName: '销售' },
          { Key: 'b', CostCenterName: '研发' },
        ],
        OrderItems: [
          { Tag: 'CarOnlineFee', Amount: 3 },
          { Tag: 'CarOnlineFee', Amount: '2' },
        ],
      },
      { tmc: { IsShowServiceFee: true } },
    );
    const labels = ['姓名', '成本中心', '个人支付金额', '服务费'];
    expect(labels.map((label) => valuesOf(carSlides(shown), label))).toEqual([
      ['乙', '甲', '乙'],
      ['-销售', '-研发', '-研发'],
      ['0.3'],
      ['5'],
    ]);
  });
});

describe('getOriginalTickets', () => {
  it.each([
    { originals: [2, '3', undefined], chain: ['2', '3'] },
    { originals: [9], chain: [] },
    { originals: [1], chain: [] },
    { originals: [2, 3, 2], chain: ['2', '3'] },
  ])('follows $originals to $chain', ({ originals, chain }) => {
    const tickets = originals.map((OriginalTicketId, index) => ticket(String(index + 1), { OriginalTicketId }));
    expect(getOriginalTickets(tickets[0], tickets).map(({ Id }) => Id)).toEqual(chain);
  });
});

describe('getOrderPayAmount', () => {
  it.each([
    { Status: 1, showsFees: true, paid: 505.3 },
    { Status: 1, showsFees: false, paid: 500.2 },
    { Status: 2, showsFees: false, paid: 0 },
  ])('is $paid for a payment in state $Status (fees shown: $showsFees)', ({ Status, showsFees, paid }) => {
    const OrderItems = [
      { Tag: 'Hotel', Amount: 500.2 },
      { Tag: 'HotelOnlineFee', Amount: '5.1' },
    ];
    expect(getOrderPayAmount({ Id: '1', OrderItems, OrderPays: [{ Status, Amount: 505.3 }] }, showsFees)).toBe(paid);
  });
});

describe('otherGuestsOf', () => {
  it.each([
    ['A,a/B,b/C,c/D,d', 'E,e/F,f', ['B/b|C/c|D/d', 'E/e|F/f']],
    ['A,a', undefined, []],
    ['A/a', 'E,e', ['E/e']],
  ])('reads %s with the children %s', (CustomerName, ChildrenName, lines) => {
    expect(otherGuestsOf({ Id: '1', CustomerName, ChildrenName })).toEqual(lines);
  });
});

it('an order page reloads when the user returns, and is cleared when another user logs in', async () => {
  // Links to car orders use the parameter `Id`.
  const queryParams = new BehaviorSubject<Params>({ Id: '7' });
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams } });
  logInAs();
  fakeDialogs();
  const api = fakeApi({ 'TmcApiOrderUrl-Order-Detail': () => ({ Order: { Id: '7' } }) });
  const { element } = render(OrderFlightDetailDfPage);
  for (const count of [1, 2]) {
    await settle();
    expect(api.sent('TmcApiOrderUrl-Order-Detail')).toHaveLength(count);
    runInZone(() => queryParams.next({ orderId: '7' }));
  }
  await vi.waitFor(() => expect(element.textContent).toContain('订单编号7'));
  runInZone(() => logInAs('1002'));
  await settle();
  expect(element.textContent).not.toContain('订单编号7');
});

it('an order page selects the new ticket when the selected one is replaced', async () => {
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams: of({ orderId: '7' }) } });
  logInAs();
  const flight = (Id: string, variables = {}) => ticket(Id, variables, { Status: 3 });
  let OrderFlightTickets = [flight('71'), flight('72')];
  fakeApi({ 'TmcApiOrderUrl-Order-Detail': () => ({ Order: { Id: '7', Type: 'Flight', OrderFlightTickets } }) });
  const { element } = render(OrderFlightDetailPage);
  const shownTab = () => element.querySelector('[role=tab][aria-selected=true]')?.textContent?.trim();
  const tabs = () => [...element.querySelectorAll<HTMLElement>('[role=tab]')];
  await expect.poll(() => tabs().length).toBeGreaterThan(1);
  tabs().at(-1)?.click();
  await expect.poll(shownTab).toBe('71');
  OrderFlightTickets = [flight('71', { IsScrap: true }), flight('72'), flight('73', { OriginalTicketId: '71' })];
  document.dispatchEvent(new Event('visibilitychange'));
  await expect.poll(shownTab).toBe('73');
});

it.each<[string, Type<unknown>, (address: BehaviorSubject<Params>) => unknown]>([
  ['on resume', OrderFlightDetailDfPage, () => document.dispatchEvent(new Event('visibilitychange'))],
  ['on resume, in slides', OrderFlightDetailPage, () => document.dispatchEvent(new Event('visibilitychange'))],
  ['when the user navigates back', OrderFlightDetailDfPage, (address) => address.next({ orderId: '7' })],
])('an order page keeps the selected ticket %s, even without a network', async (_, page, comeBack) => {
  const queryParams = new BehaviorSubject<Params>({ orderId: '7' });
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams } });
  logInAs();
  const flight = (Id: string, StatusName: string) => ticket(Id, {}, { StatusName, Status: 3, FullTicketNo: `T${Id}` });
  let OrderFlightTickets = [flight('71', '出票中'), flight('72', '出票中')];
  let isOnline = true;
  const api = fakeApi({
    'TmcApiOrderUrl-Order-Detail': () =>
      isOnline ? { Order: { Id: '7', Type: 'Flight', OrderFlightTickets } } : networkFailure(),
  });
  const { element } = render(page);
  const shownTab = () => element.querySelector('[role=tab][aria-selected=true]')?.textContent?.trim();
  const tabs = () => [...element.querySelectorAll<HTMLElement>('[role=tab]')];
  await expect.poll(() => tabs().length).toBeGreaterThan(1);
  tabs().at(-1)?.click();
  await expect.poll(shownTab).toBe('71');

  OrderFlightTickets = [flight('71', '已出票'), flight('72', '已出票'), flight('73', '已出票')];
  for (isOnline of [false, true]) {
    const asked = api.sent('TmcApiOrderUrl-Order-Detail').length;
    runInZone(() => comeBack(queryParams));
    await expect.poll(() => api.sent('TmcApiOrderUrl-Order-Detail')).toHaveLength(asked + 1);
    await settle();
    expect(shownTab()).toBe('71');
    expect(element.textContent).toContain('T71');
  }
  await expect.poll(() => element.textContent).toContain('已出票');
  await expect.poll(shownTab).toBe('71');
});

it.each([
  ['shows the new status', false],
  ['offers no second payment if the order cannot be reloaded', true],
])('after the payment of a ride, its order page %s', async (_, isCutOff) => {
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams: of({ orderId: '7' }) } });
  logInAs();
  let Order: OrderEntity = { Id: '7', Status: 4, StatusName: '等待支付' };
  let isOnline = true;
  fakeApi({ 'TmcApiOrderUrl-Order-Detail': () => (isOnline ? { Order } : networkFailure()) });
  fakeDialogs();
  const pay = vi.spyOn(TestBed.inject(PayService), 'pay').mockImplementation(async () => {
    Order = { Id: '7', Status: 2, StatusName: '完成' };
    isOnline = !isCutOff;
    return 'paid';
  });
  const { element } = render(OrderCarDetailDfPage);
  await vi.waitFor(() => expect(element.textContent).toContain('等待支付'));
  await tapButton('现在去支付');
  await vi.waitFor(() => expect(element.textContent).toContain(isCutOff ? '重试' : '完成'));
  expect(pay.mock.calls).toMatchObject([[{ orderId: '7' }]]);
  expect(element.textContent).not.toContain('现在去支付');
});

describe('breakdowns', () => {
  it.each([
    { fees: [1000.1, '50.2'], StatusName: '已出票', total: { name: '总计', amount: 1071.1 } },
    { fees: [], StatusName: '已出票', total: { name: '总计', amount: 20.8 } },
    { fees: [1000], StatusName: '废除', total: { name: '应付', amount: 0 } },
  ])('end with $total for the fees $fees and one valid insurance', ({ fees, StatusName, total }) => {
    const OrderInsurances = [2, 5, 6, 8].map((Status) => ({ TravelKey: 'k7', Status, Premium: 20.8 }));
    const Variables = JSON.stringify({ orderFees: { 7: fees.map((Value) => ({ Value })) } });
    const breakdown = ticketBreakdown({ Id: '1', Variables, OrderInsurances }, ticket('7', {}, { StatusName }));
    expect(breakdown.lines.map(({ amount }) => amount)).toEqual([...fees, 20.8]);
    expect(breakdown.total).toEqual(total);
  });

  it('have no total if the server has sent no lines', () => {
    expect(ticketBreakdown({ Id: '1' }, ticket('7')).total).toBeUndefined();
  });

  it.each([
    {
      showsFees: true,
      amounts: [
        [1, 4],
        [2, 3],
      ],
    },
    { showsFees: false, amounts: [[1, 4], [2]] },
  ])('show lines without a stay in the first stay (fees: $showsFees)', ({ showsFees, amounts }) => {
    const OrderItems = [
      { Key: 'k1', Amount: 1 },
      { Key: 'k2', Amount: 2 },
      { Key: 'k2', Tag: 'HotelApiFee', Amount: 3 },
      { Amount: 4 },
    ];
    const slides = stayBreakdowns({ Id: '1', OrderHotels: [ticket('1'), ticket('2')], OrderItems }, showsFees);
    expect(slides.map(({ lines }) => lines.map(({ amount }) => amount))).toEqual(amounts);
  });
});
