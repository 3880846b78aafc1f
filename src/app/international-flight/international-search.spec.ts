import { TestBed } from '@angular/core/testing';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { places } from '@testing/flights';
import { InternationalSearch } from './international-search';
import { InternationalFlightTrip } from './international-search.models';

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
  it('keeps the way back the mirror of the way out', () => {
    const { search, routes, pickBeijing } = setUp();
    search.initGoBackSearchModel();
    pickBeijing(0, true);
    expect(routes()).toEqual(['BJS-HKG', 'HKG-BJS']);
  });

  it('starts another user one way between the same cities', () => {
    const { search, routes, pickBeijing } = setUp();
    search.initGoBackSearchModel();
    pickBeijing(0, true);
    logInAs('1002');
    expect(routes()).toEqual(['BJS-HKG']);
  });

  it('adds a trip only after complete ones', () => {
    const { search, routes, pickBeijing } = setUp();
    const { alerts } = fakeDialogs();
    search.initMultiTripSearchModel();
    search.addMoreTrip();
    pickBeijing(1, false);
    search.addMoreTrip();
    expect(alerts).toEqual(['请完善第2程的到达城市']);
    expect(routes()).toEqual(['SHA-HKG', 'HKG-BJS', 'BJS-']);
  });

  it('moves later trips behind a postponed one', async () => {
    const { search, shown } = setUp();
    const calendar = TestBed.inject(CalendarService);
    vi.spyOn(calendar, 'openCalendar').mockResolvedValue([calendar.generateDayModelByDate('2099-05-01')]);
    search.initGoBackSearchModel();
    await search.onSelectFlyDate(true, shown.trips[0]);
    expect(shown.trips.map(({ date }) => date)).toEqual(['2099-05-01', '2099-05-04']);
  });
});
