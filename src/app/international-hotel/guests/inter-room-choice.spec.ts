import { TestBed } from '@angular/core/testing';
import { PassengerList } from '@app/booking/passengers/passenger-list';
import { PlanVerdicts } from '@app/hotel/guests/plan-verdicts';
import { HotelEntity, HotelPassengerBookInfo, HotelPolicyModel } from '@app/hotel/hotel.models';
import { offersOf } from '@app/hotel/rules/plan-policy';
import { StaffService } from '@app/tmc/staff.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { InterRoomChoice } from './inter-room-choice';

describe('InterRoomChoice', () => {
  it.each<[string, HotelPolicyModel, string, string | undefined]>([
    ['forbidden', { IsAllowBook: false, Rules: ['太贵', '太远'] }, 'CanBook', '超标不可预订,太贵,太远,(提示)'],
    ['full', { IsAllowBook: true }, 'FullHouse', '已满房，不可预订'],
    ['restricted only for domestic hotels', { IsAllowBook: true }, 'NoPermission', undefined],
  ])('books a plan that is %s only if it is available and allowed', async (_, verdict, FullHouseOrCanBook, refusal) => {
    logInAs();
    vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(false);
    const { alerts } = fakeDialogs();
    const hotel: HotelEntity = {
      Rooms: [{ RoomPlans: [{ VariablesJsonObj: { RoomPlanUniqueId: 'a', FullHouseOrCanBook } }] }],
    };
    const answer = [{ PassengerKey: '1', HotelPolicies: [{ UniqueIdId: 'a', ...verdict }] }];
    const onShowBookInfos = vi.fn(async () => true);
    const { verdicts, choice } = TestBed.runInInjectionContext(() => {
      const guests = new PassengerList<HotelPassengerBookInfo>();
      guests.add({
        isFilterPolicy: true,
        passenger: { AccountId: '1', Name: '林', Policy: { HotelIllegalTip: '提示' } },
      });
      const verdicts = new PlanVerdicts(guests, async () => answer, { heedsPermission: false, startsUnfiltered: true });
      const steps = { onShowBookInfos, onSelectPassenger: async () => true, mayBook: async () => true };
      return { verdicts, choice: new InterRoomChoice(guests, verdicts, steps) };
    });
    await verdicts.getPolicy(hotel);

    await choice.onBookRoomPlan({ ...offersOf(hotel)[0], color: 'success' });
    expect([alerts[0], onShowBookInfos.mock.calls.length]).toEqual([refusal, refusal ? 0 : 1]);
  });
});
