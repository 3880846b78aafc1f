import { RoomPlanEntity } from '@app/hotel/hotel.models';
import { getRoomRateRuleMessage as allRules } from '@app/hotel/rules/room-plans';

/** Abroad only the rules of one name are meant for the guest. */
export const getRoomRateRuleMessage = (plan?: RoomPlanEntity | null) =>
  allRules({ RoomPlanRules: plan?.RoomPlanRules?.filter(({ Name }) => Name === 'DidIncrease') });
