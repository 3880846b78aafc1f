import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { DayModel } from '@app/shared/calendar/calendar.models';
import { later, refusal } from '@testing/fake-api';
import { fakeDialogs } from '@testing/fakes';
import { BACK_DAY, DETAIL, GO_DAY, LIST, POLICY, flightOn, flightSearch, traveller } from '@testing/flights';
import { inApp, settle } from '@testing/render';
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
  return { page, element: harness.fixture.nativeElement as HTMLElement };
}

describe('flight list', () => {
  it('obeys the requests in its address once, and takes them out of it', async () => {
    const { api, choose, chosen } = flightSearch();
    await choose('GO1');
    await openList(FlightListPage, '?isClearBookInfos=true&doRefresh=true');
    await vi.waitFor(() => expect(address()).toBe('/flight-list'));
    await settle();
    expect(chosen()).toEqual([undefined]);
    expect(api.sent(LIST)).toHaveLength(2);
  });

  it('shows the newer search when it changes under a running fetch', async () => {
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

  it('makes the day that is picked for the way back the return day of the search, unless it lies before the arrival', async () => {
    const { service, choose } = flightSearch({ isRoundTrip: true });
    await choose('GO1');
    await service.onSelectReturnTrip();
    const { page } = await openList(FlightListPage);
    await page.onChangedDay({ date: '2099-05-20' } as DayModel);
    expect(service.getSearchFlightModel()).toMatchObject({ Date: '2099-05-20', BackDate: '2099-05-20' });
    await page.onChangedDay({ date: '2099-03-11' } as DayModel);
    expect(service.getSearchFlightModel()).toMatchObject({ Date: '2099-03-11', BackDate: '2099-05-20' });
  });

  it('says from when on nothing flies back', async () => {
    const { service, choose } = flightSearch({ isRoundTrip: true });
    await choose('GO1');
    await service.onSelectReturnTrip(GO_DAY);
    const { page } = await openList(FlightListPage);
    expect(page.list).toMatchObject({ vmFlights: [], emptyText: `${GO_DAY} 11:00之后已无航班` });
  });

  it.each([
    ['a failed request', () => refusal('系统繁忙'), '系统繁忙'],
    ['no cabins', () => ({ FlightSegments: [{ Number: 'GO1' }], FlightFares: [] }), '该航班已无可售座位'],
  ])('stays and tells the reason after %s', async (_, answer, message) => {
    const { api } = flightSearch();
    const { alerts } = fakeDialogs();
    const { page } = await openList(FlightListPage);
    api.methods[DETAIL] = answer;
    await page.goToFlightCabinsDetails(page.list.vmFlights[0]);
    expect([alerts, address()]).toEqual([[message], '/flight-list']);
  });

  it('tells a time-out that came while the passenger picker was open', async () => {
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
      const search = flightSearch();
      search.service.setPassengerBookInfosSource([{ ...traveller('1001'), id: '1', exchangeInfo: {} }]);
      search.service.setSearchFlightModelSource({ ...search.service.getSearchFlightModel(), isExchange: true });
      return { ...search, ...(await openList(FlightListPage)) };
    }

    it('asks before it is left, and ends the change when that is given up', async () => {
      const { page, service } = await changeTicket();
      fakeDialogs(false, true);
      expect([await page.canDeactivate(), service.getSearchFlightModel().isExchange]).toEqual([false, true]);
      expect([await page.canDeactivate(), service.getSearchFlightModel().isExchange]).toEqual([true, false]);
    });

    it('opens a flight once, without a policy request', async () => {
      const { page, api } = await changeTicket();
      await Promise.all(page.list.vmFlights.map((flight) => page.goToFlightCabinsDetails(flight)));
      expect(address()).toContain('flight-item-cabins');
      expect([api.sent(DETAIL).length, api.sent(POLICY).length]).toEqual([1, 0]);
    });
  });
});

describe('English flight list', () => {
  it('books the recommended flight without opening its cabins', async () => {
    const { api, chosen } = flightSearch();
    api.methods[LIST] = () => ({
      FlightSegments: [flightOn(GO_DAY, 'DEAR'), flightOn(GO_DAY, 'CHEAP', { LowestFare: '500' })],
    });
    const { element } = await openList(FlightListEnPage);
    await vi.waitFor(() => expect(element.querySelector('.recommended ion-button')).toBeTruthy());
    element.querySelector<HTMLElement>('.recommended ion-button')?.click();
    await vi.waitFor(() => expect(address()).toContain('selected-flight-bookinfos'));
    expect(chosen()).toEqual(['CHEAP']);
  });
});

describe('round-trip flight list', () => {
  it('fills both columns from one answer, and sorts only the left one', async () => {
    const { api, choose } = flightSearch();
    await choose('GO1');
    const at = (hour: number) => flightOn(GO_DAY, `AT${hour}`, { TakeoffTime: `${GO_DAY} ${hour}:00:00` });
    api.methods[LIST] = () => ({ FlightSegments: [at(12), at(10), at(11)] });
    const { page } = await openList(FlightListRoundTripPage);
    inApp(() => page.onTimeOrder());
    expect(numbers(page.list)).toEqual(['AT10', 'AT11', 'AT12']);
    expect(numbers(page.backList)).toEqual(['AT12', 'AT11']);
    expect(api.sent(LIST)).toHaveLength(2);
  });

  it.each([
    [-160, 0, -40],
    [-160, 1, -25],
    [260, 0, 25],
    [-12, 90, 0],
  ])('follows a drag of %i and %i pixels by %i percent', (dx, dy, shift) => {
    expect(shiftOf({ dx, dy }, 400)).toBe(shift);
  });
});
