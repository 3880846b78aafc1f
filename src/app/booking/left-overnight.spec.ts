import { TestBed } from '@angular/core/testing';
import { FlightDynamicService } from '@app/flight-dynamic/flight-dynamic.service';
import { FlightService } from '@app/flight/flight.service';
import { InternationalFlightService } from '@app/international-flight/international-flight.service';
import { StaffService } from '@app/tmc/staff.service';
import { TrainService } from '@app/train/train.service';
import { fakeApi } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';

const flights = () => TestBed.inject(FlightService);
const trains = () => TestBed.inject(TrainService);
const abroad = () => TestBed.inject(InternationalFlightService);
const status = () => TestBed.inject(FlightDynamicService);

// Hotels have their own tests: after midnight, a guest can still book a room for the previous night.
it.each([
  [
    'TmcApiFlightUrl-Home-Index',
    () => flights().setSearchFlightModelSource({ Date: '2030-03-01', isLocked: true }),
    () => flights().getFlightJourneyDetailListAsync(),
    '2030-03-03',
  ],
  [
    'TmcApiTrainUrl-Home-Search',
    () => trains().setSearchTrainModelSource({ Date: '2030-03-01' }),
    () => trains().loadPolicyedTrainsAsync(),
    '2030-03-02',
  ],
  [
    'TmcApiInternationalFlightUrl-Home-Index',
    () => (abroad().getSearchModel().trips[0].date = '2030-03-01'),
    () => abroad().getFlightList(),
    '2030-03-03',
  ],
  [
    'TmcApiFlightDynamicUrl-Home-Search',
    () => status().setSearchDynamicModelSource({ Date: '2030-03-01' }),
    () => {
      status().movePastDay();
      return status().getFlightDynamicList(status().getSearchDynamicModel());
    },
    '2030-03-02',
  ],
])('a search that was left open over midnight does not send a past date to %s', async (method, fill, search, day) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-03-01T23:59+08:00') });
  logInAs();
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(false);
  const api = fakeApi({ [method]: () => [] });
  fill();
  vi.setSystemTime(new Date('2030-03-02T12:00+08:00'));
  await search();
  expect(api.sent(method)).toMatchObject([{ Date: day }]);
});
