import { RoomEntity, RoomPlanEntity } from '../../hotel.models';
import { getBreakfast, getInstantConfirmation, getRoomRateRule } from '../../rules/room-plans';
import { roomPhrases } from '../../rules/rooms';
import { PlanWords } from './room-plan-item.base';

export const chinesePlanWords = (plan: RoomPlanEntity, room: RoomEntity): PlanWords => ({
  aside: plan.Facility,
  rule: getRoomRateRule(plan),
  isInstant: getInstantConfirmation(plan),
  perk: getBreakfast(plan)?.toString(),
  facts: [roomPhrases(room).capacity],
});

export function englishPlanWords(plan: RoomPlanEntity, room: RoomEntity): PlanWords {
  const words = chinesePlanWords(plan, room);
  const { bed, capacity, area } = roomPhrases(room);
  return {
    ...words,
    rule: words.rule?.replace('不可取消', 'Non-refundable'),
    perk: words.perk?.replace('无早', 'No Breakfast'),
    facts: [bed, capacity, area],
  };
}
