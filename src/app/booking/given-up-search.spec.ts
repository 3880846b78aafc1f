import { TestBed } from '@angular/core/testing';
import { InternationalFlightService } from '@app/international-flight/international-flight.service';
import { StaffService } from '@app/tmc/staff.service';
import { TrainService } from '@app/train/train.service';
import { fakeApi, later } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';

const DOCUMENTS = 'TmcApiBookUrl-Home-Credentials';

type IsWanted = () => boolean;

// If the user goes back during a search, its next request would show a loading overlay over the previous page.
it.each([
  [
    'TmcApiTrainUrl-Home-Search',
    'TmcApiTrainUrl-Home-Policy',
    (isWanted: IsWanted) => TestBed.inject(TrainService).loadPolicyedTrainsAsync(undefined, isWanted),
  ],
  [
    DOCUMENTS,
    'TmcApiInternationalFlightUrl-Home-Index',
    (isWanted: IsWanted) => TestBed.inject(InternationalFlightService).getFlightList({ forceFetch: true, isWanted }),
  ],
])('a search that is cancelled during %s does not call %s', async (first, next, search) => {
  logInAs();
  const staffService = TestBed.inject(StaffService);
  vi.spyOn(staffService, 'isSelfBookType').mockResolvedValue(true);
  vi.spyOn(staffService, 'getStaff').mockResolvedValue({ AccountId: '1001' });
  const answer = later();
  const api = fakeApi({ [DOCUMENTS]: () => [], [first]: () => answer.promise, [next]: () => [] });
  let isWanted = true;
  const searching = search(() => isWanted).catch(() => undefined);
  await vi.waitFor(() => expect(api.sent(first)).toHaveLength(1));
  isWanted = false;
  answer.resolve([{ TrainNo: 'G1' }]);
  await searching;
  expect(api.sent(next)).toEqual([]);
});
