import { TestBed } from '@angular/core/testing';
import { BookingReset } from '@app/booking/booking-reset';
import { CancelledError } from '@app/core/async/cancelled-error';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeApi, later } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { flightSearch, traveller } from '@testing/flights';
import { FlightRouteEntity } from './international-flight.models';
import { InternationalFlightService } from './international-flight.service';
import { chosenRoutes } from './rules/route-list';

const LIST = 'TmcApiInternationalFlightUrl-Home-Index';
const DETAIL = 'TmcApiInternationalFlightUrl-Home-Detail';
const CHECK = 'TmcApiInternationalFlightUrl-Home-Check';
const ROUTE_CHECK = 'TmcApiInternationalFlightUrl-Home-CheckRoutePolicy';

const fare = (Id: string, SalesPrice: string) => ({ Id, FlightRouteIds: [...Id], SalesPrice });
const list = {
  FlightRoutes: [...'ABXY'].map((Id, at) => ({ Id, Paragraphs: at < 2 ? 1 : '2', FlightSegmentIds: [Id] })),
  FlightSegments: [...'ABXY'].map((Id) => ({ Id, Number: `BX${Id}` })),
  FlightFares: [fare('AX', '900'), fare('AY', '1200'), fare('BY', '1000')],
};

function roundTrip(isSelf = true) {
  flightSearch({ isSelf });
  const api = fakeApi({
    [LIST]: () => list,
    [DETAIL]: ({ FlightQuery }: { FlightQuery: string }) => {
      const routes: FlightRouteEntity[] = JSON.parse(JSON.parse(FlightQuery).FlightRoutes);
      const journey = routes.map(({ Id }) => Id).join('');
      const FlightFares = list.FlightFares.filter(({ Id }) => Id === journey);
      return { ...list, FlightFares: FlightFares.map((one) => ({ ...one, IsAllowOrder: one.Id !== 'BY' })) };
    },
    [CHECK]: () => ({ Policy: { IsAllowOrder: true, Message: '超标' }, flightCabinCodeDis: { BXA: 'C' } }),
  });
  const service = TestBed.inject(InternationalFlightService);
  service.initGoBackSearchModel();
  const routes = async (forceFetch = false) => (await service.getFlightList({ forceFetch })).FlightRoutes ?? [];
  async function returnsAfter(outbound: number) {
    service.reopenTrips();
    service.chooseRoute((await routes())[outbound]);
    return routes();
  }
  return { api, service, routes, returnsAfter };
}

const prices = (routes: FlightRouteEntity[]) => routes.map((one) => `${one.Id} ${one.minPriceFlightFare?.SalesPrice}`);

describe('an international journey', () => {
  it('shows for each leg the prices that match the routes chosen before, with one request', async () => {
    const { api, service, routes, returnsAfter } = roundTrip();
    TestBed.inject(TmcService).setTravelFormNumber('70');
    expect(prices(await routes())).toEqual(['A 900', 'B 1000']);
    expect(prices(await returnsAfter(0))).toEqual(['X 900', 'Y 1200']);
    expect(prices(await returnsAfter(1))).toEqual(['Y 1000']);
    expect(api.sent(LIST)).toMatchObject([
      { FromAirport: 'SHA', ToAirport: 'HKG', VoyageType: 2, Cabin: 'ECONOMY', travelformid: '70' },
    ]);
    expect(service.getBookInfos()).toHaveLength(2);
  });

  it("drops a return route's fares when another outbound route is chosen", async () => {
    const { service, returnsAfter } = roundTrip();
    const [, back] = await returnsAfter(0);
    await service.loadListDetail(back);
    back.selectFlightFare = back.flightFares?.[0];
    await returnsAfter(1);
    expect(back).toMatchObject({ isLoadDetail: false, selectFlightFare: undefined, FlightSegments: [{ Id: 'Y' }] });
    await service.loadListDetail(back);
    expect(back.flightFares).toMatchObject([{ Id: 'BY', color: 'danger', disabled: true }]);
  });

  it.each([
    ['keeps', 'has a new Id', 'BXA', ['A2 BXA'], ['X 900', 'Y 1200']],
    ['drops', 'is missing', 'BX9', [], ['A2 900', 'B 1000']],
  ])('%s the outbound route that %s after a reload of the list', async (_, __, Number, kept, offered) => {
    const { service, returnsAfter } = roundTrip();
    await returnsAfter(0);
    const chosenBefore = chosenRoutes(service.getSearchModel().trips);
    const renumbered = JSON.parse(JSON.stringify(list).replaceAll('"A"', '"A2"'));
    renumbered.FlightSegments[0].Number = Number;
    fakeApi({ [LIST]: () => renumbered });
    const { FlightRoutes = [] } = await service.getFlightList({ forceFetch: true, chosenBefore });
    const chosen = chosenRoutes(service.getSearchModel().trips);
    expect(chosen.map(({ Id, fromSegment }) => `${Id} ${fromSegment?.Number}`)).toEqual(kept);
    expect(prices(FlightRoutes)).toEqual(offered);
  });

  it('checks a fare with both legs without changing the flights of the list', async () => {
    const { api, service, returnsAfter } = roundTrip();
    const [back] = await returnsAfter(0);
    const chosen = fare('AX', '900');
    await service.checkPolicy(back, chosen);
    expect(api.sent(CHECK)).toMatchObject([{ FlightSegmentInfos: [{ Id: 'A' }, { Id: 'X' }] }]);
    expect(chosen).toMatchObject({ color: 'warning', flightCabinCodeDis: { BXA: 'C' } });
    expect(service.flightListResult?.FlightSegments).toEqual(list.FlightSegments);
  });

  it.each([
    ['nobody when only a guest travels', [], []],
    ['the colleague even if a guest was added first', [traveller('8', { Policy: { Id: 'P8' } })], ['P8']],
  ])('checks the policy of %s', async (_, colleagues, policies) => {
    const { api, service, returnsAfter } = roundTrip(false);
    fakeApi({ [ROUTE_CHECK]: () => ({}) });
    for (const entry of [traveller('7', { isNotWhiteList: true }), ...colleagues]) service.addPassengerBookInfo(entry);
    const checkedForAnother = { ...fare('AX', '900'), policy: { IsAllowOrder: true } };
    await service.checkPolicy((await returnsAfter(0))[0], checkedForAnother);
    await service.checkRoutePolicy(structuredClone(list));
    const asked = [CHECK, ROUTE_CHECK].map((method) => api.sent(method).map(({ PolicyIds }) => PolicyIds));
    expect(asked).toEqual([policies, policies]);
  });

  it('filters only one leg, and resets the filter when the list is reloaded', async () => {
    const { service, routes, returnsAfter } = roundTrip();
    await routes();
    const late = { ...service.getFilterCondition(), timeSpan: { lower: 23, upper: 24 } };
    service.setFilterConditionSource(late);
    expect((await service.getFlightList({ keepFilterCondition: true })).FlightRoutes).toEqual([]);
    expect(prices(await returnsAfter(0))).toEqual(['X 900', 'Y 1200']);
    service.setFilterConditionSource(late);
    const { FlightRoutes } = await service.getFlightList({ forceFetch: true, keepFilterCondition: true });
    expect(FlightRoutes).toHaveLength(2);
  });

  it.each([
    ['one self-booker', true, 2, [[1, '']]],
    ['all colleagues', false, 9, [[9, 'P0']]],
    ['nine passengers at most', false, 10, []],
  ])('requests the fares for %s', async (_, isSelf, entries, counts) => {
    const { alerts } = fakeDialogs();
    const { api, service, returnsAfter } = roundTrip(isSelf);
    for (let id = isSelf ? entries : 0; id < entries; id++)
      service.addPassengerBookInfo(traveller(`${id}`, { Policy: { Id: `P${id}` } }));
    await service.loadListDetail((await returnsAfter(0))[0]);
    expect(service.getBookInfos()).toHaveLength(entries);
    expect(api.sent(DETAIL).map(({ ADTPtcs, PolicyId }) => [ADTPtcs, PolicyId])).toEqual(counts);
    expect(alerts).toEqual(counts.length ? [] : ['添加的乘客数量不能超过9个']);
    TestBed.inject(BookingReset).announce();
    expect(service.getBookInfos()).toEqual([]);
  });

  it('lists direct flights first, each with its duration and arrival day', async () => {
    const { service, routes } = roundTrip();
    const flight = (Id: string, TakeoffTime: string, ArrivalTime: string, FlightSegmentIds: string[]) => ({
      Id,
      Paragraphs: 1,
      FirstTime: TakeoffTime,
      ArrivalTime,
      Duration: '125',
      FlightSegmentIds,
    });
    const FlightRoutes = [
      flight('change', '2099-05-01T06:00:00', '2099-05-01T20:00:00', ['A', 'B']),
      flight('late', '2099-05-01T23:30:00', '2099-05-02T01:35:00', ['X']),
      flight('early', '2099-05-01T08:00:00', '2099-04-30T23:00:00', ['Y']),
    ];
    fakeApi({ [LIST]: () => ({ ...list, FlightRoutes }) });
    service.initOneWaySearModel();
    expect((await routes()).map(({ Id, addDays, isTransfer, flyTime }) => [Id, addDays, isTransfer, flyTime])).toEqual([
      ['early', -1, false, '2H5M'],
      ['late', 1, false, '2H5M'],
      ['change', 0, true, '2H5M'],
    ]);
  });

  it.each([
    ['refuses', 'with', traveller('7'), '未获取到差标，请重试'],
    ['accepts', 'without', traveller('7', { Policy: undefined }), true],
  ])('%s a traveller %s a policy when the check returns no verdict', async (_, __, entry, outcome) => {
    const { service, routes } = roundTrip(false);
    fakeApi({ [LIST]: () => ({ ...list, FlightFares: [] }), [CHECK]: () => null });
    service.initOneWaySearModel();
    service.addPassengerBookInfo(entry);
    const check = service.checkPolicy((await routes())[0], fare('A', '900'));
    expect(await check.catch((reason) => reason)).toBe(outcome);
  });

  it('marks the routes of all legs with the verdicts of one policy check', async () => {
    const { service, routes } = roundTrip();
    await routes();
    const FlightRoutes = [
      { Id: 'A', IsAllowOrder: true, Rules: { Time: '超标' } },
      { Id: 'X', IsAllowOrder: false },
    ];
    const api = fakeApi({ [ROUTE_CHECK]: () => ({ FlightRoutes }) });
    service.initRoutePolicy(await service.checkRoutePolicy(list));
    expect(JSON.parse((api.sent(ROUTE_CHECK)[0] as { FlightFares: string }).FlightFares)).toEqual(list.FlightFares);
    expect(service.flightListResult?.flightRoutesData).toMatchObject([
      { color: 'warning', rulesMessages: ['超标'] },
      { color: 'success' },
      { color: 'danger', disabled: true },
      { color: 'success' },
    ]);
  });

  it('clears the fares after an empty response and when another user logs in', async () => {
    const { service, routes } = roundTrip();
    await routes();
    fakeApi({ [LIST]: () => null });
    expect(await routes(true)).toEqual([]);
    logInAs('1002');
    expect(service.flightListResult).toBeUndefined();
  });

  it('ignores the response to an earlier search', async () => {
    const { api, service, routes } = roundTrip();
    const answer = later();
    fakeApi({ [LIST]: () => answer.promise });
    const former = routes();
    await vi.waitFor(() => expect(api.sent(LIST)).toHaveLength(1));
    service.flightListResult = undefined;
    answer.resolve(list);
    await expect(former).rejects.toBeInstanceOf(CancelledError);
    expect(service.flightListResult).toBeUndefined();
  });

  it('does not reuse the list after the cities are swapped', async () => {
    const { service, routes } = roundTrip();
    await routes();
    expect(service.hasListOfSearch()).toBe(true);
    const [first] = service.getSearchModel().trips;
    [first.fromCity, first.toCity] = [first.toCity, first.fromCity];
    expect(service.hasListOfSearch()).toBe(false);
  });

  it('moves past travel dates to the future', () => {
    const { service } = roundTrip();
    const { trips } = service.getSearchModel();
    const tomorrow = trips[0].date;
    for (const trip of trips) trip.date = '2020-01-01';
    service.movePastDates();
    expect([trips[0].date, trips[1].date > tomorrow]).toEqual([tomorrow, true]);
  });
});
