import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { OrderChanges } from '@app/core/async/order-changes';
import { delay } from '@app/core/async/timers';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { TabsPage } from '../tabs/tabs.page';
import { TripBuyInsuranceComponent } from './trip-buy-insurance.component';
import { TripPage } from './trip.page';

const [LIST, INSURE] = ['TmcApiOrderUrl-Travel-List', 'TmcApiOrderUrl-Insurance-Book'];

it('loads the next page after a full one, even if some of its trips have no card', async () => {
  const stay = (OrderId: number) => ({ Type: 'Hotel', OrderId, Name: `酒店${OrderId}` });
  const first = [
    { Type: 'Car', OrderId: 1 },
    { Type: 'Flight', OrderId: 2, Variables: '{"IsCustomApplyRefund":true}' },
    ...[3, 4, 5, 6, 7, 8, 9, 10].map(stay),
  ];
  const pages = [
    { Trips: first, LastHotelId: '10', LastTime: '2027-01-20' },
    { Trips: [stay(11)], LastHotelId: '11', LastTime: '2027-01-21' },
  ];
  TestBed.configureTestingModule({ providers: [{ provide: TabsPage, useValue: { tab: 'trip' } }] });
  const api = fakeApi({ [LIST]: () => pages.shift() });
  logInAs();
  const { component, element } = render(TripPage);
  await runInZone(() => TestBed.inject(Router).navigateByUrl('/tabs/trip'));
  await expect.poll(() => element.querySelectorAll('app-hotel-trip')).toHaveLength(8);
  await runInZone(() => component['trips'].loadMore());
  await expect.poll(() => element.querySelectorAll('app-hotel-trip')).toHaveLength(9);
  expect(api.sent(LIST)).toMatchObject([{ LastTime: '' }, { LastHotelId: '10', LastTime: '2027-01-20' }]);
});

it('reloads the trips after an order has changed, and removes them when the user changes', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: TabsPage, useValue: { tab: 'trip' } }] });
  const api = fakeApi({ [LIST]: () => ({ Trips: [{ Type: 'Hotel', OrderId: 1 }], LastHotelId: '1' }) });
  logInAs();
  const { element } = render(TripPage);
  const comeBack = async () => {
    for (const url of ['/order-list', '/tabs/trip']) await runInZone(() => TestBed.inject(Router).navigateByUrl(url));
    await expect.poll(() => element.querySelectorAll('app-hotel-trip')).toHaveLength(1);
  };
  for (let times = 0; times < 2; times++) await comeBack();
  expect(api.sent(LIST)).toHaveLength(1);
  await TestBed.inject(OrderChanges).track(Promise.resolve());
  await comeBack();
  expect(api.sent(LIST)).toHaveLength(2);

  runInZone(() => logInAs('1002'));
  await expect.poll(() => element.querySelectorAll('app-hotel-trip')).toHaveLength(0);
  await comeBack();
  expect(api.sent(LIST).map(({ LastHotelId }) => LastHotelId)).toEqual([undefined, '1', undefined]);
});

it.each([
  { name: 'ten minutes', isPaid: false, steps: [9 * 60, 61], asked: [1, 2] },
  {
    name: 'one minute if a payment was made, because its ticket may be missing',
    isPaid: true,
    steps: [59, 2, 61],
    asked: [1, 2, 3],
  },
])('reloads the trips after $name', async ({ isPaid, steps, asked }) => {
  vi.useFakeTimers({ toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [{ provide: TabsPage, useValue: { tab: 'trip' } }] });
  const api = fakeApi({ [LIST]: () => ({ Trips: [{ Type: 'Hotel', OrderId: 1 }] }) });
  logInAs();
  if (isPaid) await TestBed.inject(OrderChanges).track(Promise.resolve());
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/tabs/trip?from=start');
  render(TripPage);
  await runInZone(() => router.navigateByUrl('/tabs/trip'));
  await expect.poll(() => api.sent(LIST)).toHaveLength(1);
  for (const [index, seconds] of steps.entries()) {
    await settle();
    vi.setSystemTime(Date.now() + seconds * 1000);
    document.dispatchEvent(new Event('visibilitychange'));
    await delay(10);
    expect(api.sent(LIST)).toHaveLength(asked[index]);
  }
});

it('reloads all shown pages when the user comes back, and keeps the old trips if one page fails', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  TestBed.configureTestingModule({ providers: [{ provide: TabsPage, useValue: { tab: 'trip' } }] });
  const page = (LastTime: string) => ({ Trips: Array.from({ length: 10 }, () => ({ Type: 'Hotel' })), LastTime });
  const answers: FakeMethod[] = [() => page('1'), () => page('2'), () => page('new 1'), networkFailure];
  const api = fakeApi({ [LIST]: (data, call) => (answers.shift() ?? (() => page('new')))(data, call) });
  logInAs();
  const { component, element } = render(TripPage);
  const arrive = () => runInZone(() => TestBed.inject(Router).navigateByUrl(`/tabs/trip?at=${Date.now()}`));
  await arrive();
  await expect.poll(() => element.querySelectorAll('app-hotel-trip')).toHaveLength(10);
  await runInZone(() => component['trips'].loadMore());
  vi.setSystemTime(Date.now() + 601_000);
  for (const asked of [4, 6]) {
    await arrive();
    await expect.poll(() => api.sent(LIST)).toHaveLength(asked);
    await settle();
    expect(element.querySelectorAll('app-hotel-trip')).toHaveLength(20);
    if (asked === 4) expect(component['markers']).toMatchObject({ LastTime: '2' });
  }
});

it.each<[string, FakeMethod, unknown]>([
  ['is refused', () => refusal('该航班已起飞'), '该航班已起飞'],
  ['is refused without a message', () => refusal(), '接口异常'],
  ['gets an empty response', () => null, expect.stringContaining('无法确认')],
  ['gets no response', networkFailure, expect.stringContaining('无法确认')],
])('shows the right message if the purchase of an insurance %s', async (_, answer, told) => {
  const dialogs = fakeDialogs();
  const api = fakeApi({ [INSURE]: answer });
  logInAs();
  const trip = { OrderId: '7', Key: 'K', AdditionKey: 'A', Passenger: { Id: '3' } };
  const { component } = render(TripBuyInsuranceComponent, { trip, insurance: { Id: '5', Name: '航空意外险' } });
  await component['bookInsurance']();
  expect(dialogs.alerts).toEqual([told]);
  expect(api.sent(INSURE)).toMatchObject([{ OrderId: '7', key: 'A', travelkey: 'K', PassagerId: '3' }]);
});
