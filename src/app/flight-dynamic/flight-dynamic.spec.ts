import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ApiService } from '@app/core/api/api.service';
import { FakeMethod, fakeApi, networkFailure } from '@testing/fake-api';
import { places } from '@testing/flights';
import { runInZone, settle } from '@testing/render';
import { FlightDynamicEntity } from './flight-dynamic.models';
import { FlightDynamicService } from './flight-dynamic.service';
import { FlightDynamicDetailsPage } from './pages/flight-dynamic-details/flight-dynamic-details.page';
import { FlightDynamicInfoPage } from './pages/flight-dynamic-info/flight-dynamic-info.page';
import { FlightDynamicListPage } from './pages/flight-dynamic-list/flight-dynamic-list.page';
import { FlightDynamicPreorderPage } from './pages/flight-dynamic-preorder/flight-dynamic-preorder.page';

const DETAIL = 'TmcApiFlightDynamicUrl-Home-Detail';
const SEARCH = 'TmcApiFlightDynamicUrl-Home-Search';
const leg = (Date: string, FromAirport: string, ToAirport: string, time: string): FlightDynamicEntity => ({
  ...{ Date, FromAirport, ToAirport, FromAirportName: FromAirport, ToAirportName: ToAirport },
  ...{ PlanTakeoffTime: `${Date}T${time}:00`, PlanArrivalTime: `${Date}T23:50:00` },
});

/** The aircraft of CA2 came the evening before, on the second leg of CA1. */
const flights: Record<string, FlightDynamicEntity[]> = {
  CA1: [leg('2099-03-11', 'CAN', 'XIY', '18:10'), leg('2099-03-11', 'XIY', 'PEK', '21:20')],
  CA2: [
    {
      ...leg('2099-03-12', 'PEK', 'SHA', '07:30'),
      ...{ PreviousFlightNumber: 'CA1', PreviousFlightDate: '2099-03-11T00:00:00' },
      ...{ PreviousFromAirport: 'XIY', PreviousToAirport: 'PEK' },
    },
  ],
};

const card = 'app-flight-status-card';

async function openPage(path: string) {
  TestBed.inject(Router).resetConfig([
    { path: 'flight-dynamic-list', component: FlightDynamicListPage },
    { path: 'flight-dynamic-info', component: FlightDynamicInfoPage },
    { path: 'flight-dynamic-preorder', component: FlightDynamicPreorderPage },
    { path: 'flight-dynamic-details', component: FlightDynamicDetailsPage },
  ]);
  const harness = await RouterTestingHarness.create();
  harness.fixture.autoDetectChanges();
  await runInZone(() => harness.navigateByUrl(`/flight-dynamic-${path}`));
  return harness.fixture.nativeElement as HTMLElement;
}

it.each([
  'list',
  'details?flightNo=CA2&Date=2099-03-12',
  'info?Date=2099-03-12&FlightNumber=CA2&distinguish=北京,上海',
  'info?Date=2099-03-12&flightNum=CA2&startTime=07:30&endTime=23:50',
  'preorder?FlightDateTime=2099-03-12&FlightNumber=CA2',
])('%s updates the times when the app resumes, and keeps them when offline', async (path) => {
  const search = { Date: '2099-03-12', fromCity: places.capital, toCity: places.capital };
  TestBed.inject(FlightDynamicService).setSearchDynamicModelSource(search);
  const answer = (give: FakeMethod) => fakeApi({ [DETAIL]: give, [SEARCH]: give });
  answer(() => [leg('2099-03-12', 'PEK', 'SHA', '07:30')]);
  const screen = await openPage(path);
  await expect.poll(() => screen.textContent).toContain('07:30');

  const isCovered: boolean[] = [];
  TestBed.inject(ApiService)
    .getLoading()
    .subscribe(({ isLoading }) => isCovered.push(isLoading));
  const wake = () => document.dispatchEvent(new Event('visibilitychange'));
  answer(() => [leg('2099-03-12', 'PEK', 'SHA', '08:45')]);
  wake();
  await expect.poll(() => screen.textContent).toContain('08:45');
  const api = answer(networkFailure);
  const asked = api.calls.length;
  wake();
  await expect.poll(() => api.calls.length).toBeGreaterThan(asked);
  await settle();
  expect([screen.textContent, isCovered]).toEqual([expect.stringContaining('08:45'), [false]]);
});

it.each([
  [
    'the previous flight of the aircraft',
    'info?Date=2099-03-12&FlightNumber=CA2&distinguish=北京,上海',
    { 'app-flight-dynamic-info ion-item': 'CA1', [card]: '21:20' },
    { flightNumber: 'CA1', date: '2099-03-11', startDate: '21:20' },
  ],
  [
    'the flight itself',
    'info?Date=2099-03-12&FlightNumber=CA2&distinguish=北京,上海',
    { 'app-flight-dynamic-info ion-item': 'CA1', [card]: '07:30' },
    { flightNumber: 'CA2', date: '2099-03-12', startDate: '07:30' },
  ],
  [
    'the leg that was tapped',
    'details?flightNo=CA1&Date=2099-03-11',
    { [card]: '21:20' },
    { flightNumber: 'CA1', date: '2099-03-11', startDate: '21:20' },
  ],
])('opens the status of %s on its own day', async (_, start, taps, asked) => {
  const api = fakeApi({
    [DETAIL]: ({ flightNumber }: { flightNumber: string }) =>
      flights[flightNumber].map((flight) => ({ ...flight, FlightNumber: flightNumber })),
  });
  const screen = await openPage(start);
  for (const [selector, text] of Object.entries(taps))
    await vi.waitUntil(() => {
      const shown = [...screen.querySelectorAll<HTMLElement>(selector)].find((one) => one.textContent.includes(text));
      shown?.click();
      return shown;
    });
  await expect.poll(() => api.sent(DETAIL).at(-1)).toMatchObject(asked);
});
