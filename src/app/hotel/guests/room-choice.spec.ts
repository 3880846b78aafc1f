import { TestBed } from '@angular/core/testing';
import { PassengerList } from '@app/booking/passengers/passenger-list';
import { NO_POLICY_FILTER } from '@app/booking/passengers/policy-filter';
import { PolicyPopovers } from '@app/booking/passengers/policy-popovers';
import { StaffService } from '@app/tmc/staff.service';
import { TmcService } from '@app/tmc/tmc.service';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { HotelEntity, HotelPassengerBookInfo, HotelPolicyModel, PlanColor } from '../hotel.models';
import { offersOf } from '../rules/plan-policy';
import { PlanVerdicts } from './plan-verdicts';
import { RoomChoice } from './room-choice';

const hotelWith = (...keys: string[]): HotelEntity => ({
  Rooms: [{ RoomPlans: keys.map((key) => ({ Id: '0', Name: key, VariablesJsonObj: { RoomPlanUniqueId: key } })) }],
});

const REFUSED = { IsAllowBook: false, Rules: ['太贵', '太远'] };

/** Each account's policy says the same of every plan, or nothing. */
async function start(
  policies: Record<string, HotelPolicyModel | undefined>,
  { hasGuests = true, isAgent = false } = {},
) {
  logInAs();
  vi.spyOn(TestBed.inject(TmcService), 'isAgent', 'get').mockReturnValue(isAgent);
  vi.spyOn(TestBed.inject(StaffService), 'isSelfBookType').mockResolvedValue(false);
  const { alerts } = fakeDialogs();
  const steps = { onSelectPassenger: vi.fn(async () => true), onShowBookInfos: vi.fn(async () => true) };
  const answer = Object.entries(policies).flatMap(([PassengerKey, verdict]) =>
    verdict ? { PassengerKey, HotelPolicies: ['a', 'b'].map((UniqueIdId) => ({ UniqueIdId, ...verdict })) } : [],
  );
  const { guests, verdicts, choice } = TestBed.runInInjectionContext(() => {
    const guests = new PassengerList<HotelPassengerBookInfo>();
    const verdicts = new PlanVerdicts(guests, async () => answer);
    return { guests, verdicts, choice: new RoomChoice(guests, verdicts, steps) };
  });
  const addGuests = () =>
    Object.keys(policies).forEach((AccountId) =>
      guests.add({
        isFilterPolicy: true,
        passenger: { AccountId, Name: '林', Policy: { HotelIllegalTip: `提示${AccountId}` } },
      }),
    );
  if (hasGuests) addGuests();
  const hotel = hotelWith('a', 'b');
  await verdicts.getPolicy(hotel);
  const tapped = (color: PlanColor) => ({ ...offersOf(hotel)[1], color });
  const plans = () => guests.get().map(({ bookInfo }) => bookInfo?.roomPlan);
  return { alerts, steps, guests, verdicts, choice, addGuests, tapped, plans };
}

describe('RoomChoice', () => {
  it.each<[PlanColor, string]>([
    ['danger_disabled', '超标不可预订,太贵,太远(提示1)'],
    ['danger_nopermission', '您没有权限预订该类型产品！'],
    ['danger_full', '已满房，不可预订'],
    ['success', '房客林超标不可预订'],
  ])('does not book a forbidden plan with the colour %s', async (color, alert) => {
    const { choice, tapped, alerts, steps, plans } = await start({ 1: REFUSED });
    await choice.onBookRoomPlan(tapped(color));
    expect([alerts, plans(), steps.onShowBookInfos.mock.calls]).toEqual([[alert], [undefined], []]);
  });

  it('shows the reasons from the policy of the selected guest', async () => {
    const { choice, verdicts, guests, tapped, alerts } = await start({ 1: { IsAllowBook: true }, 2: REFUSED });
    vi.spyOn(TestBed.inject(PolicyPopovers), 'chooseFilter').mockResolvedValue(guests.get()[1]);
    await verdicts.onFilteredPassenger();
    expect(verdicts.colors).toEqual({ a: 'danger_disabled', b: 'danger_disabled' });
    await choice.onBookRoomPlan(tapped('danger_disabled'));
    expect(alerts).toEqual(['超标不可预订,太贵,太远(提示2)']);
  });

  it('lets an agent book a forbidden plan after a warning', async () => {
    const { choice, tapped, alerts, plans } = await start({ 1: REFUSED }, { isAgent: true });
    await choice.onBookRoomPlan(tapped('danger_disabled'));
    expect([alerts, plans()]).toMatchObject([['超标,太贵,太远(提示1)'], [{ Name: 'b' }]]);
  });

  it('does not book for a guest with an unknown policy, even when the policy filter is off', async () => {
    const { choice, verdicts, tapped, alerts, plans } = await start({ 1: undefined });
    const reason = '未获取到房客林的差旅标准，请刷新后重试';
    expect([verdicts.failure, verdicts.colors]).toEqual([reason, {}]);
    verdicts.filterPassengerPolicy();
    expect([verdicts.failure, verdicts.colors]).toEqual([undefined, { a: 'success', b: 'success' }]);
    await choice.onBookRoomPlan(tapped('success'));
    expect([alerts, plans()]).toEqual([[reason], [undefined]]);
  });

  it('keeps showing prices without a guest when the policy filter is off, also for other nights', async () => {
    const { verdicts } = await start({}, { hasGuests: false });
    const [hidden, shown] = [{}, { a: 'success', b: 'success' }];
    expect(verdicts.colors).toEqual(hidden);
    vi.spyOn(TestBed.inject(PolicyPopovers), 'chooseFilter').mockResolvedValue(NO_POLICY_FILTER);
    await verdicts.onFilteredPassenger();
    expect(verdicts.colors).toEqual(shown);
    await verdicts.getPolicy(hotelWith('a', 'b'));
    expect(verdicts.colors).toEqual(shown);
  });

  it('saves the policy violations of each guest, and continues only once on a double tap', async () => {
    const { choice, tapped, steps, plans } = await start({
      1: { IsAllowBook: true, Rules: ['太贵'] },
      2: { IsAllowBook: true },
    });
    await Promise.all([choice.onBookRoomPlan(tapped('warning')), choice.onBookRoomPlan(tapped('warning'))]);
    expect(plans().map((plan) => Object.values(plan?.Rules ?? {}))).toEqual([['太贵'], []]);
    expect(steps.onShowBookInfos).toHaveBeenCalledOnce();
  });

  it('removes the old room of a guest whose policy refuses the new one, and shows a message', async () => {
    const { choice, guests, tapped, alerts, plans, steps } = await start({ 1: { IsAllowBook: true }, 2: REFUSED });
    const former = { id: 'former', hotelEntity: {}, hotelRoom: {}, roomPlan: { Name: 'a' } };
    guests.get().forEach((guest, at) => Object.assign(guest, { bookInfo: former, credential: { Name: `客${at}` } }));
    await choice.onBookRoomPlan(tapped('success'));
    expect(plans()).toEqual([expect.objectContaining({ Name: 'b' }), undefined]);
    expect(alerts).toEqual(['房客林超标不可预订；客1预订信息因差标变化已被删除']);
    expect(steps.onShowBookInfos).toHaveBeenCalledOnce();
  });

  it.each([
    ['onFreeBookRoom', ['a', 'b'], { Name: 'b', isFreeBookRoom: true }, '请先添加房客'],
    ['onFreeBookRoom', ['a'], undefined, '您选择的房型已不可预订，请重新选择'],
    ['onBookRoomPlan', ['a', 'b'], undefined, '超标不可预订,太贵,太远(提示1)'],
  ] as const)('repeats %s for a guest who is added later, with the plans %j', async (tap, keys, plan, alert) => {
    const { choice, verdicts, tapped, addGuests, alerts, plans } = await start({ 1: REFUSED }, { hasGuests: false });
    await choice[tap](tapped('success'));
    addGuests();
    await verdicts.getPolicy(hotelWith(...keys));
    await choice.checkIfBookedRoomPlan();
    expect([plans()[0], alerts.at(-1)]).toMatchObject([plan, alert]);
  });
});
