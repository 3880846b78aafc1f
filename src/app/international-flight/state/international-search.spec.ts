import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { IdentityService } from '@app/core/identity/identity.service';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { places } from '@testing/flights';
import { runInZone, render } from '@testing/render';
import { InternationalSearchFormComponent } from '../components/international-search-form/international-search-form.component';
import { InternationalFlightService } from '../international-flight.service';
import { InternationalSearch } from './international-search';
import { InternationalCabinType, InternationalFlightTrip } from '../international-search.models';
import { searchQuery } from '../rules/search-query';

function setUp() {
  const search = TestBed.inject(InternationalSearch);
  const shown = { trips: [] as InternationalFlightTrip[] };
  search.getSearchModelSource().subscribe(({ trips }) => (shown.trips = trips));
  const routes = () => shown.trips.map(({ fromCity, toCity }) => `${fromCity?.Code}-${toCity?.Code ?? ''}`);
  function pickBeijing(index: number, isFrom: boolean) {
    shown.trips[index].isSelectInfo = true;
    search.onCitySelected(places.beijing, isFrom);
  }
  return { search, shown, routes, pickBeijing };
}

describe('the international search', () => {
  it('keeps the return trip opposite to the outbound trip', () => {
    const { search, routes, pickBeijing } = setUp();
    search.initGoBackSearchModel();
    pickBeijing(0, true);
    expect(routes()).toEqual(['BJS-HKG', 'HKG-BJS']);
  });

  it('resets to a one-way trip between the same cities when another user logs in', () => {
    const { search, routes, pickBeijing } = setUp();
    search.initGoBackSearchModel();
    pickBeijing(0, true);
    logInAs('1002');
    expect(routes()).toEqual(['BJS-HKG']);
  });

  it('keeps the cities and dates when the same user logs in again, but not his flights', () => {
    logInAs();
    const { search, shown, routes, pickBeijing } = setUp();
    search.initGoBackSearchModel();
    pickBeijing(0, true);
    shown.trips[1].date = '2099-05-01';
    search.chooseRoute({ Id: 'A' });
    TestBed.inject(IdentityService).removeIdentity();
    logInAs();
    expect([routes(), shown.trips[1].date]).toEqual([['BJS-HKG', 'HKG-BJS'], '2099-05-01']);
    expect(shown.trips[0].bookInfo).toBeUndefined();
  });

  it('adds a trip only when the others are complete', () => {
    const { search, routes, pickBeijing } = setUp();
    const { alerts } = fakeDialogs();
    search.initMultiTripSearchModel();
    search.addMoreTrip();
    pickBeijing(1, false);
    search.addMoreTrip();
    expect(alerts).toEqual(['请完善第2程的到达城市']);
    expect(routes()).toEqual(['SHA-HKG', 'HKG-BJS', 'BJS-']);
  });

  it('moves later trips when an earlier one is postponed', async () => {
    const { search, shown, pickBeijing } = setUp();
    const calendar = TestBed.inject(CalendarService);
    vi.spyOn(calendar, 'openCalendar').mockResolvedValue([calendar.generateDayModelByDate('2099-05-01')]);
    search.initGoBackSearchModel();
    await search.onSelectFlyDate(true, shown.trips[0]);
    expect(shown.trips.map(({ date }) => date)).toEqual(['2099-05-01', '2099-05-04']);

    search.initMultiTripSearchModel();
    pickBeijing(1, false);
    search.addMoreTrip();
    const [first, second, third] = shown.trips;
    const before = first.date;
    await search.onSelectFlyDate(true, second);
    expect([first.date, second.date, third.date]).toEqual([before, '2099-05-01', '2099-05-04']);
    await search.onSelectFlyDate(true, first);
    expect([first.date, second.date, third.date]).toEqual(['2099-05-01', '2099-05-01', '2099-05-04']);
  });
});

describe('the international search form', () => {
  function openForm() {
    const { search, ...more } = setUp();
    const dialogs = fakeDialogs();
    const { component: form, element } = render(InternationalSearchFormComponent, { hasTraveller: true });
    return { search, form, element, dialogs, ...more };
  }

  it('swaps the cities of both trips, and removes the trip whose button is tapped', async () => {
    const { search, form, shown, routes, element, pickBeijing } = openForm();
    search.initGoBackSearchModel();
    form.onSwapInterCity(shown.trips[0]);
    expect(routes()).toEqual(['HKG-SHA', 'SHA-HKG']);
    search.initMultiTripSearchModel();
    pickBeijing(1, false);
    runInZone(() => search.addMoreTrip());
    await vi.waitFor(() => expect(element.querySelectorAll('.trip')).toHaveLength(3));
    element.querySelectorAll('.ui-dates ion-button')[1].dispatchEvent(new Event('click'));
    expect(routes()).toEqual(['SHA-HKG', 'BJS-']);
  });

  it('starts a new search in the selected class, but only for a user who may book', async () => {
    const { search, form, dialogs } = openForm();
    const service = TestBed.inject(InternationalFlightService);
    const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
    const hasRight = vi.spyOn(TestBed.inject(TmcService), 'hasBookRight').mockResolvedValue(false);
    service.flightListResult = {};
    form.onCabinChanged(search.getSearchModel(), InternationalCabinType.BUSINESS);
    await form.searchInterFlight(search.getSearchModel());
    expect([dialogs.alerts, navigate.mock.calls]).toEqual([['您没有预订权限'], []]);

    hasRight.mockResolvedValue(true);
    await form.searchInterFlight(search.getSearchModel());
    expect([navigate.mock.calls[0][0], service.flightListResult]).toEqual([['/international-flight-list'], undefined]);
    expect(searchQuery(search.getSearchModel()).Cabin).toBe('BUSINESS');
  });
});
