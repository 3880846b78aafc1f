import { unrestrictedAccounts } from '@app/booking/passengers/unrestricted';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { HotelEntity, HotelPassengerBookInfo, PassengerHotelPolicy, RoomPlanEntity } from '../hotel.models';
import { getRoomPlanUniqueId, hasOwnId } from '../rules/room-plans';

export interface PolicyQuestion {
  plans: readonly RoomPlanEntity[];
  hotel: HotelEntity;
  guests: readonly HotelPassengerBookInfo[];
  CityCode?: string;
}

function distinct(plans: readonly RoomPlanEntity[]): RoomPlanEntity[] {
  const keys = plans.map(getRoomPlanUniqueId);
  return plans.filter((_, at) => keys.indexOf(keys[at]) === at);
}

function slim(plan: RoomPlanEntity): RoomPlanEntity {
  const { TotalAmount, Number, BeginDate, EndDate, Room, Id, SupplierType } = plan;
  const identity = hasOwnId(plan) ? { Id } : { SupplierType };
  return { TotalAmount, Number, BeginDate, EndDate, Room: Room && { Id: Room.Id }, ...identity };
}

function allowAll(PassengerKey: string, plans: RoomPlanEntity[], { Id: HotelId }: HotelEntity): PassengerHotelPolicy {
  const allowed = { HotelId, IsAllowBook: true, Rules: null };
  return {
    PassengerKey,
    HotelPolicies: plans.map((plan) => ({ ...allowed, Number: plan.Number, UniqueIdId: getRoomPlanUniqueId(plan) })),
  };
}

/** Requests the verdicts of the guests' policies on some plans. An error is thrown: it must never count as "allowed". */
export function injectPolicyRequest(
  method: string,
  waiting = LOADING,
): (question: PolicyQuestion) => Promise<PassengerHotelPolicy[]> {
  const requests = injectRequests();
  return async ({ plans, hotel, guests, CityCode }) => {
    const kept = distinct(plans);
    const withUnrestricted = (verdicts: PassengerHotelPolicy[]) => {
      const judged = verdicts.filter(({ HotelPolicies }) => HotelPolicies?.length);
      return [...unrestrictedAccounts(guests, judged).map((id) => allowAll(id, kept, hotel)), ...verdicts];
    };
    const restricted = guests.filter(({ isNotWhitelist, passenger }) => !isNotWhitelist && passenger?.AccountId);
    const Passengers = restricted.map(({ passenger }) => passenger?.AccountId).join(',');
    if (!Passengers || !kept.length) return withUnrestricted([]);

    const data = { RoomPlans: JSON.stringify(kept.map(slim)), Passengers, CityCode };
    const answer = await requests.data<PassengerHotelPolicy[] | null>(method, data, { ...waiting, Version: '1.0' });
    return withUnrestricted(answer ?? []);
  };
}
