import { TestBed } from '@angular/core/testing';
import { PageHistory } from '@app/core/routing/page-history';
import { logInAs } from '@testing/fakes';
import { injectStartNewTrip } from './new-trip';

it.each([
  ['once', false, [true, false, true, false]],
  ['but not again after the user navigates back', true, [false, false, true, false]],
])('a search form applies each trip in its URL %s', (_, isReturn, taken) => {
  logInAs();
  Object.assign(TestBed.inject(PageHistory), { isShowingAgain: false, isReturn });
  const startNewTrip = TestBed.runInInjectionContext(injectStartNewTrip);
  const trip = { FromCityCode: '4403', ToCityCode: '3101', StartDate: '2030-03-01' };
  const entries = [trip, trip, { ...trip, StartDate: '2030-03-02' }, { ToCityCode: '3101' }];
  expect(entries.map((query, at) => startNewTrip(query, !at))).toEqual(taken);
});
