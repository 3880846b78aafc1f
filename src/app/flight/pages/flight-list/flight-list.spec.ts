import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { StorageService } from '@app/core/storage/storage.service';
import { DayModel } from '@app/shared/calendar/calendar.models';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { later, refusal } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { BACK_DAY, DETAIL, GO_DAY, LIST, POLICY, flightOn, flightSearch, places, traveller } from '@testing/flights';
import { runInZone, settle } from '@testing/render';
import { FlightFilterCondition } from '../../models/flight-filter.models';
import { FlightPassengerPicker } from '../../flight-passenger-picker';
import { shiftOf } from '../flight-list-roundtrip/column-drag';
import { FlightListRoundTripPage } from '../flight-list-roundtrip/flight-list-roundtrip.page';
import { FlightListEnPage } from './flight-list-en.page';
import { FlightListBasePage } from './flight-list.base';
import { FlightListPage } from './flight-list.page';

const address = () => TestBed.inject(Router).url;
const numbers = ({ vmFlights }: FlightListBasePage['list']) => vmFlights.map(({ Number }) => Number);

async function openList<Page extends FlightListBasePage>(component: Type<Page>, query = '') {
  TestBed.inject(Router).resetConfig([
    { path: 'flight-list', component },
    { path: '**', children: [] },
  ]);
  const harness = await RouterTestingHarness.create();
  const page = await harness.navigateByUrl(`/flight-list${query}`, component);
  harness.fixture.autoDetectChanges();
  await vi.waitFor(() => expect(page.list.state).toBe('ready'));
  await settle();
  return { page, harness, element: harness.fixture.nativeElement as HTMLElement };
}

describe('flight list', () => {
  it('applies its query parameters once and removes them from the URL', async () => {
    const { api, choose, chosen } = flightSearch({ isRoundTrip: true });
    const { alerts } = fakeDialogs();
    await choose('GO1');
    await openList(FlightListPage, '?isClearBookInfos=true&doRefresh=true');
    await vi.waitFor(() => expect(address()).toBe('/flight-list'));
    await settle();
    expect([chosen(), alerts]).toEqual([[undefined, undefined], [expect.stringContaining('GO1')]]);
    expect(api.sent(LIST)).toHaveLength(2);
  });

  it('shows the newer search when it changes during a request', async () => {
    const { api, service } = flightSearch();
    const { page } = await openList(FlightListPage);
    const slow = later();
    api.methods[LIST] = ({ Date }: { Date: string }) =>
      Date === GO_DAY ? slow.promise : { FlightSegments: [flightOn(Date, 'NEW')] };
    const first = page.doRefresh(true, false);
    await vi.waitFor(() => expect(api.sent(LIST)).toHaveLength(2));
    service.setSearchFlightModelSource({ ...service.getSearchFlightModel(), Date: BACK_DAY });
    await page.doRefresh(true, false);
    slow.resolve({ FlightSegments: [flightOn(GO_DAY, 'OLD')] });
    await first;
    expect(numbers(page.list)).toEqual(['NEW']);
  });

  it('saves the day picked for the return flight as the return day, unless it is before the arrival', async () => {
    const { service, choose } = flightSearch({ isRoundTrip: true });
    await choose('GO1');
    await service.onSelectReturnTrip();
    const { page } = await openList(FlightListPage);
    await page.onChangedDay({ date: '2099-05-20' } as DayModel);
    expect(service.getSearchFlightModel()).toMatchObject({ Date: '2099-05-20', BackDate: '2099-05-20' });
    expect(await TestBed.inject(StorageService).get('last_selected_flight_goDate_1001')).toBeUndefined();
    await page.onChangedDay({ date: '2099-03-11' } as DayModel);
    expect(service.getSearchFlightModel()).toMatchObject({ Date: '2099-03-11', BackDate: '2099-05-20' });
  });

  it('keeps its order and its filter when the user comes back from the cabins', async () => {
    const { api, service } = flightSearch();
    const fares = { A: '900', B: '700', C: '800', D: '600' };
    api.methods[LIST] = () => ({
      FlightSegments: Object.entries(fares).map(([number, LowestFare]) =>
        flightOn(GO_DAY, number, { LowestFare, IsAgreement: number !== 'B', IsStop: number === 'D' }),
      ),
    });
    const { page } = await openList(FlightListPage);
    const shown = async (only: Partial<FlightFilterCondition> = {}) => {
      service.setFilterConditionSource({ ...FlightFilterCondition.init(), ...only });
      await page.doRefresh(false, true);
      return numbers(page.list).join('');
    };
    page.onPriceOrder();
    expect(await shown()).toBe('DBCA');
    expect(await shown({ isAgreement: true })).toBe('DCA');
    expect(await shown({ onlyDirect: true })).toBe('BCA');
  });

  it('reloads when the user picks a city or a day, or swaps the cities', async () => {
    const { api, service } = flightSearch();
    const { alerts } = fakeDialogs();
    const { page } = await openList(FlightListPage);
    const pick = vi.spyOn(service, 'onSelectCity').mockResolvedValue({ isDomestic: true, city: places.pudong });
    await page.onSelectCity(false);
    await page.onSwapCity();
    pick.mockResolvedValue({ isDomestic: false, city: places.shanghai });
    await page.onSelectCity(true);
    expect(alerts).toEqual(['此处只能查询国内航班']);
    vi.spyOn(TestBed.inject(CalendarService), 'openCalendar').mockResolvedValue([{ date: BACK_DAY } as DayModel]);
    await page.onCalenderClick();
    expect(api.sent(LIST)).toMatchObject([
      { FromCode: 'BJS', ToCode: 'SHA', Date: GO_DAY },
      { FromCode: 'BJS', ToCode: 'PVG', ToAsAirport: true },
      { FromCode: 'PVG', ToCode: 'BJS', FromAsAirport: true, ToAsAirport: false },
      { FromCode: 'PVG', ToCode: 'BJS', Date: BACK_DAY },
    ]);
  });

  it('reloads when the user comes back with another passenger or after two minutes', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const { api, service } = flightSearch({ isSelf: false });
    service.addPassengerBookInfo(traveller('a'));
    const { page, harness } = await openList(FlightListPage);
    vi.spyOn(TestBed.inject(FlightPassengerPicker), 'open').mockResolvedValue(true);
    const listsAfter = async (step?: () => unknown) => {
      const opened = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
      await page.goToFlightCabinsDetails(page.list.vmFlights[0]);
      opened.mockRestore();
      await step?.();
      await harness.navigateByUrl(`/flight-list?turn=${api.sent(DETAIL).length}-${Date.now()}`);
      await vi.waitFor(() => expect(page.list.state).toBe('ready'));
      await settle();
      return api.sent(LIST).length;
    };
    expect(await listsAfter()).toBe(1);
    expect(await listsAfter(() => service.addPassengerBookInfo(traveller('b')))).toBe(2);
    expect(await listsAfter(() => vi.setSystemTime(Date.now() + 120_000))).toBe(3);
    await page.onSelectPassenger();
    expect(api.sent(LIST)).toHaveLength(4);
  });

  it.each([
    ['there is no return flight after the arrival', GO_DAY, `${GO_DAY} 11:00之后已无航班`],
    ['the filter hides all return flights', BACK_DAY, expect.stringContaining('请更改查询条件')],
  ])('says that %s', async (_, day, emptyText) => {
    const { service, choose } = flightSearch({ isRoundTrip: true });
    await choose('GO1');
    await service.onSelectReturnTrip(day);
    const { page } = await openList(FlightListPage);
    service.setFilterConditionSource({ ...FlightFilterCondition.init(), isAgreement: true });
    await page.doRefresh(false, true);
    expect(page.list).toMatchObject({ vmFlights: [], emptyText });
  });

  it.each([
    ['a failed request', () => refusal('系统繁忙'), '系统繁忙'],
    ["an agent's failed request", () => refusal('系统繁忙'), '系统繁忙', true],
    ['no cabins', () => ({ FlightSegments: [{ Number: 'GO1' }], FlightFares: [] }), '该航班已无可售座位'],
  ])('stays open and shows the reason after %s', async (_, answer, message, isAgent = false) => {
    const { api } = flightSearch({ isAgent });
    const { alerts } = fakeDialogs();
    const { page } = await openList(FlightListPage);
    api.methods[DETAIL] = answer;
    await page.goToFlightCabinsDetails(page.list.vmFlights[0]);
    expect([alerts, address()]).toEqual([[message], '/flight-list']);
  });

  it('shows a time-out that happened while the passenger picker was open', async () => {
    const { service } = flightSearch({ isSelf: false });
    const { page } = await openList(FlightListPage);
    const notice = vi.spyOn(service, 'showTimeoutPop').mockResolvedValue(false);
    vi.spyOn(TestBed.inject(FlightPassengerPicker), 'open').mockResolvedValue(false);
    vi.spyOn(service, 'hasPageTimedOut', 'get').mockReturnValue(true);
    await page.onSelectPassenger();
    expect(notice).toHaveBeenCalledExactlyOnceWith(true, '/flight-list');
  });

  describe('during a ticket change', () => {
    async function changeTicket() {
      const search = flightSearch({ isSelf: false });
      search.service.setPassengerBookInfosSource([{ ...traveller('1001'), id: '1', exchangeInfo: {} }]);
      search.service.setSearchFlightModelSource({ ...search.service.getSearchFlightModel(), isExchange: true });
      return { ...search, ...(await openList(FlightListPage)) };
    }

    it('offers no other passenger, asks before the user leaves, and ends the change if he does', async () => {
      const { page, service } = await changeTicket();
      expect(page.showAddPassenger).toBe(false);
      fakeDialogs(false, true);
      expect([await page.canDeactivate(), service.getSearchFlightModel().isExchange]).toEqual([false, true]);
      expect([await page.canDeactivate(), service.getSearchFlightModel().isExchange]).toEqual([true, false]);
    });

    it('opens only one flight on a double tap, without a policy request', async () => {
      const { page, api } = await changeTicket();
      await Promise.all(page.list.vmFlights.map((flight) => page.goToFlightCabinsDetails(flight)));
      expect(address()).toContain('flight-item-cabins');
      expect([api.sent(DETAIL).length, api.sent(POLICY).length]).toEqual([1, 0]);
    });
  });
});

describe('English flight list', () => {
  it('shows the arrival of the outbound flight while the user chooses the return flight', async () => {
    const { choose } = flightSearch({ isRoundTrip: true });
    await choose('GO1');
    const { element } = await openList(FlightListEnPage);
    expect(element.textContent).toContain(`去程 (到达):${GO_DAY} 10:00`);
  });

  it('books the recommended flight at its lowest fare without opening its cabins', async () => {
    const { api, service, chosen } = flightSearch();
    api.methods[LIST] = () => ({
      FlightSegments: [
        flightOn(GO_DAY, 'DEAR'),
        flightOn(GO_DAY, 'CHEAP', { LowestFare: '500', Variables: { DetailKey: 'key' } }),
      ],
    });
    const fares = [900, 500].map((SalesPrice) => ({ Id: `${SalesPrice}`, FlightNumber: 'CHEAP', SalesPrice }));
    api.methods[DETAIL] = () => ({ FlightSegments: [{ Number: 'CHEAP', LowestFare: '500' }], FlightFares: fares });
    const { element } = await openList(FlightListEnPage);
    await vi.waitFor(() => expect(element.querySelector('.recommended ion-button')).toBeTruthy());
    const book = () => element.querySelector<HTMLElement>('.recommended ion-button')?.click();
    const isStale = vi.spyOn(service, 'checkIfTimeout').mockReturnValue(true);
    const notice = vi.spyOn(service, 'showTimeoutPop').mockResolvedValue(false);
    book();
    await vi.waitFor(() => expect(notice).toHaveBeenCalled());
    expect(chosen()).toEqual([undefined]);

    isStale.mockRestore();
    await settle();
    book();
    await vi.waitFor(() => expect(address()).toContain('selected-flight-bookinfos'));
    expect(chosen()).toEqual(['CHEAP']);
    expect(api.sent(DETAIL)).toMatchObject([{ DetailKey: 'key' }]);
    expect(service.getPassengerBookInfos()[0].bookInfo?.flightPolicy?.Cabin?.SalesPrice).toBe(500);
  });
});

describe('round-trip flight list', () => {
  it('fills both columns from one answer, and sorts only the left one', async () => {
    const { api, choose } = flightSearch();
    await choose('GO1');
    const at = (hour: number) => flightOn(GO_DAY, `AT${hour}`, { TakeoffTime: `${GO_DAY} ${hour}:00:00` });
    api.methods[LIST] = () => ({ FlightSegments: [at(12), at(10), at(11)] });
    const { page } = await openList(FlightListRoundTripPage);
    runInZone(() => page.onTimeOrder());
    expect(numbers(page.list)).toEqual(['AT10', 'AT11', 'AT12']);
    expect(numbers(page.backList)).toEqual(['AT12', 'AT11']);
    expect(api.sent(LIST)).toHaveLength(2);
  });

  it.each([
    [-160, 0, -40],
    [-160, 1, -25],
    [260, 0, 25],
    [-12, 90, 0],
  ])('for a drag of %i pixels across and %i down, moves the columns by %i percent', (dx, dy, shift) => {
    expect(shiftOf({ dx, dy }, 400)).toBe(shift);
  });
});
