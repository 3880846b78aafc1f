import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, Router } from '@angular/router';
import { BehaviorSubject } from 'rxjs';
import { Overlays } from '@app/core/overlay/overlays';
import { ignoreStrayDoubleTaps } from '@app/core/overlay/double-taps';
import { FakeMethod, fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { flightSearch } from '@testing/flights';
import { listening } from '@testing/listening';
import { runInZone, render, settle } from '@testing/render';
import { tapThere } from '@testing/tap-there';
import { FlightDialogComponent } from '../../components/flight-dialog/flight-dialog.component';
import { FlightListItemComponent } from '../../components/flight-list-item/flight-list-item.component';
import { FlightTransferComponent } from '../../components/flight-transfer/flight-transfer.component';
import { RefundChangeDetailComponent } from '../../components/refund-change-detail/refund-change-detail.component';
import { InternationalFlightService } from '../../international-flight.service';
import { InternationalFlightListPage } from './international-flight-list.page';

const LIST = 'TmcApiInternationalFlightUrl-Home-Index';
const RULES = 'TmcApiInternationalFlightUrl-Home-GetRuleInfo';

const list = {
  FlightRoutes: ['A', 'B'].map((Id) => ({ Id, Paragraphs: 1, FlightSegmentIds: [Id] })),
  FlightSegments: ['A', 'B'].map((Id) => ({ Id, Number: `BX${Id}` })),
  FlightFares: ['A', 'B'].map((Id, at) => ({ Id, FlightRouteIds: [Id], TicketPrice: 900 + at })),
};

async function openList(methods: Record<string, FakeMethod>, isSelf = true, ...answers: boolean[]) {
  flightSearch({ isSelf });
  const api = fakeApi({ [LIST]: () => list, ...methods });
  const dialogs = fakeDialogs(...answers);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  const { component: page } = render(InternationalFlightListPage);
  const route = await vi.waitUntil(() => page.list.items.at(0));
  const paths = () => navigate.mock.calls.map(([[path]]) => path);
  return { page, route, fare: route.flightFares?.[0] ?? list.FlightFares[0], api, dialogs, paths };
}

it.each([
  [{ IsAllowOrder: false, Message: '超标' }, ['超标，不可预订', '违反差标政策，不可选择'], []],
  [{ IsAllowOrder: false }, ['违规不可预订', '违反差标政策，不可选择'], []],
  [{ IsAllowOrder: true, Message: '超标' }, [], ['/selected-trip-info']],
])('booking a fare with the policy verdict %j shows %j and opens %j', async (Policy, messages, pages) => {
  const { page, route, fare, dialogs, paths } = await openList({
    'TmcApiInternationalFlightUrl-Home-Check': () => ({ Policy }),
  });
  await page.onBook(route, fare);
  await page.onBook(route, fare);
  expect([dialogs.alerts, paths()]).toEqual([messages, pages]);
});

it('a double tap on a route does not also choose the return route', async () => {
  const { page, route } = await openList({});
  TestBed.inject(InternationalFlightService).initGoBackSearchModel();
  await Promise.all([page.onSelectTrip(route), page.onSelectTrip(route)]);
  expect(page.trips.map(({ bookInfo }) => bookInfo?.flightRoute.Id)).toEqual(['A', undefined]);
});

it('a double tap on a route does not book the fare that appears in its place', async () => {
  onTestFinished(listening(ignoreStrayDoubleTaps));
  const { page, route } = await openList({});
  route.isLoadDetail = true;
  const onBook = vi.spyOn(page, 'onBook');
  tapThere(await vi.waitUntil(() => document.querySelector('app-flight-list-item')));
  tapThere(await vi.waitUntil(() => document.querySelector('app-policy-button')));
  expect(onBook).not.toHaveBeenCalled();
});

it('each tap on the price reverses the order', async () => {
  const { page } = await openList({});
  const ids = () => page.list.items.map(({ Id }) => Id).join();
  for (const order of ['A,B', 'B,A', 'A,B']) {
    await page.onSort('price');
    expect(ids()).toBe(order);
  }
});

it('the page reloads the list when it is entered again only if the search has changed', async () => {
  const entries = new BehaviorSubject({});
  TestBed.overrideProvider(ActivatedRoute, { useValue: { queryParams: entries } });
  const { api } = await openList({});
  entries.next({});
  await settle();
  expect(api.sent(LIST)).toHaveLength(1);
  TestBed.inject(InternationalFlightService).getSearchModel().trips[0].date = '2099-05-01';
  entries.next({});
  await vi.waitFor(() => expect(api.sent(LIST)).toMatchObject([{}, { Date: '2099-05-01' }]));
});

it('the time filter applies after it is confirmed, until it is reset', async () => {
  logInAs();
  const service = TestBed.inject(InternationalFlightService);
  const { component, element } = render(FlightDialogComponent);
  runInZone(() => (component.tab = 'TakeTime'));
  const range = await vi.waitUntil(() => element.querySelector('ion-range'));
  range.dispatchEvent(new CustomEvent('ionInput', { detail: { value: { lower: 6, upper: 9 } } }));
  expect(service.getFilterCondition().timeSpan).toEqual({ lower: 0, upper: 24 });
  await component.onSearch();
  expect(service.getFilterCondition()).toMatchObject({ isFilter: true, timeSpan: { lower: 6, upper: 9 } });
  component.onReset();
  await component.onSearch();
  expect(service.getFilterCondition()).toMatchObject({ isFilter: false, timeSpan: { lower: 0, upper: 24 } });
});

it('a route with a transfer shows its first departure and its last arrival', () => {
  const flightRoute = {
    Id: 'A',
    FirstTime: '2099-05-01T23:10:00',
    ArrivalTime: '2099-05-02T07:20:00',
    fromSegment: { ArrivalTime: '2099-05-02T01:00:00', FromAirportName: '首都', ToAirportName: '仁川' },
    toSegment: { FromAirportName: '仁川', ToAirportName: '成田', ToTerminal: 'T2' },
  };
  const { element } = render(FlightListItemComponent, { flightRoute });
  expect(element.querySelector('.ui-route')?.textContent).toMatch(/23:10.*07:20.*首都.*成田T2/s);
});

it('the flights of a route show their own times, terminals and stops', async () => {
  logInAs();
  fakeApi({
    'TmcApiInternationalFlightUrl-Home-GetStopCities': () => ({ FlightStopCities: [{ CityName: '大连' }] }),
  });
  const transferSegments = [
    {
      ...{ TakeoffTime: '2099-05-01T23:10:00', FromAirportName: '首都', FromTerminal: 'T3', IsStop: true },
      ...{ ArrivalTime: '2099-05-02T01:00:00', ToAirportName: '仁川', ToTerminal: 'T1' },
    },
    {
      ...{ TakeoffTime: '2099-05-02T03:00:00', FromAirportName: '仁川', FromTerminal: 'T1' },
      ...{ ArrivalTime: '2099-05-02T07:20:00', ToAirportName: '成田', ToTerminal: 'T2' },
    },
  ];
  const { element } = render(FlightTransferComponent, { flight: { Id: 'A', transferSegments } });
  element.querySelector('ion-button')?.dispatchEvent(new Event('click'));
  const flights = () => [...element.querySelectorAll('section')].map(({ textContent }) => textContent);
  await vi.waitFor(() =>
    expect(flights()).toEqual([
      expect.stringMatching(/起飞.*01 23:10.*首都T3.*大连.*到达.*02 01:00.*仁川T1/s),
      expect.stringMatching(/起飞.*02 03:00.*仁川T1.*到达.*02 07:20.*成田T2/s),
    ]),
  );
});

it('fare rules that fail to load show the error, and load again on the next tap', async () => {
  const { page, fare, dialogs } = await openList({ [RULES]: () => refusal('规则暂不可查') });
  const open = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(undefined);
  await page.onShowRuleExplain(fare);
  expect([dialogs.alerts, open.mock.calls]).toEqual([['规则暂不可查'], []]);
  const FlightFares = [{ Explain: '不得退票' }];
  fakeApi({ [RULES]: () => ({ FlightFares }) });
  await page.onShowRuleExplain(fare);
  expect(open.mock.calls[0][1]).toMatchObject({ data: { FlightFares } });
});

it.each([
  ['nothing', undefined, null, /退改信息\s*暂无数据.*行李规定\(成人\)\s*暂无数据/s],
  [
    'only the baggage',
    undefined,
    { FlightFareRules: [{ Bags: [{ FlightNumber: 'BX1' }] }] },
    /退改信息\s*暂无数据.*BX1/s,
  ],
  ['no more than the list', '不得退票', { FlightFares: [] }, /退改信息\s*不得退票/],
])('fare rules are shown as far as known when the server returns %s', async (_, Explain, answer, text) => {
  const { page, fare } = await openList({ [RULES]: () => answer });
  Object.assign(fare, { Explain });
  const open = vi.spyOn(TestBed.inject(Overlays), 'openModal').mockResolvedValue(undefined);
  await page.onShowRuleExplain(fare);
  expect(render(RefundChangeDetailComponent, open.mock.calls[0][1]).element.textContent).toMatch(text);
});

it('a secretary without passengers is asked to add one before the fares are shown', async () => {
  const { page, route, dialogs, paths } = await openList({}, false, false);
  await page.onSelectTrip(route);
  expect(paths()).toEqual([]);
  await page.onSelectTrip(route);
  expect([dialogs.alerts.length, paths(), route.isShowFares]).toEqual([2, ['/select-passenger'], false]);
});
