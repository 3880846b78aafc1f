import { mayTake, policyColor } from '@app/booking/passengers/policy-color';
import {
  HotelEntity,
  HotelPolicyModel,
  PassengerHotelPolicy,
  PlanColor,
  PlanColors,
  RoomEntity,
  RoomPlanEntity,
  RoomRequest,
} from '../hotel.models';
import { getRoomPlanUniqueId, isFull, isNoPermission, isSameRoomPlan } from './room-plans';

export const offersOf = (hotel: HotelEntity): RoomRequest[] =>
  (hotel.Rooms ?? []).flatMap((room) => (room.RoomPlans ?? []).map((roomPlan) => ({ room, roomPlan })));

/** A copy that names its room, but not the room's plans: JSON cannot contain circular references. */
export function planWithRoom({ room, roomPlan }: RoomRequest): RoomPlanEntity {
  return { ...roomPlan, Room: roomPlan.Room ?? { ...room, RoomPlans: undefined } };
}

/** Finds the plan in a newer response. */
export const findOffer = (hotel: HotelEntity, plan: RoomPlanEntity) =>
  offersOf(hotel).find(({ roomPlan }) => isSameRoomPlan(roomPlan, plan));

export const policyOf = (policies: readonly PassengerHotelPolicy[], accountId?: string) =>
  accountId ? policies.find(({ PassengerKey }) => String(PassengerKey) === String(accountId)) : undefined;

export function verdictOn(plan: RoomPlanEntity, policy?: PassengerHotelPolicy): HotelPolicyModel | undefined {
  const key = getRoomPlanUniqueId(plan);
  return policy?.HotelPolicies?.find(({ UniqueIdId }) => String(UniqueIdId) === key);
}

function colorOf(plan: RoomPlanEntity, verdict: HotelPolicyModel, heedsPermission: boolean): PlanColor {
  if (heedsPermission && isNoPermission(plan)) return 'danger_nopermission';
  if (isFull(plan)) return 'danger_full';
  const color = policyColor(verdict);
  return color === 'success' || color === 'warning' ? color : 'danger_disabled';
}

/** Without a policy, every available plan is allowed. A plan without a verdict gets no colour. */
export function planColors(hotel: HotelEntity, policy?: PassengerHotelPolicy, heedsPermission = true): PlanColors {
  return Object.fromEntries(
    offersOf(hotel).flatMap(({ roomPlan }) => {
      const verdict = policy ? verdictOn(roomPlan, policy) : { IsAllowBook: true };
      return verdict ? [[getRoomPlanUniqueId(roomPlan), colorOf(roomPlan, verdict, heedsPermission)]] : [];
    }),
  );
}

/** Whether the user may take a plan of this colour, unless it is full. */
export const colorAllows = (color: PlanColor, isAgent: boolean) =>
  mayTake({ IsAllowBook: !color.startsWith('danger') }, isAgent);

/** Whether the plan can be booked. Until the verdicts are loaded, only full plans are excluded. */
export function canBook(plan: RoomPlanEntity, colors: PlanColors, isAgent: boolean): boolean {
  const unjudged = Object.keys(colors).length ? 'danger_disabled' : 'success';
  const color = colors[getRoomPlanUniqueId(plan)] ?? (isFull(plan) ? 'danger_full' : unjudged);
  return color !== 'danger_full' && colorAllows(color, isAgent);
}

export function isFullOnly({ RoomPlans = [] }: RoomEntity, colors: PlanColors): boolean {
  return RoomPlans.length > 0 && RoomPlans.every((plan) => colors[getRoomPlanUniqueId(plan)] === 'danger_full');
}
