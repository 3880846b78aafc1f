import { AppHelper } from '@app/core/app-helper/app-helper';
import { BaseVariablesEntity, GetVariable } from '@app/core/models/base.models';
import { RoomPlanEntity } from '../hotel.models';

type Plan = RoomPlanEntity | null | undefined;

export function getVariablesObjValue<Variables extends object, Name extends keyof Variables>(
  record: BaseVariablesEntity<Variables> | null | undefined,
  name: Name,
): Variables[Name] | undefined {
  return record ? GetVariable(record, name) : undefined;
}

/** The average for one night, not rounded. */
export function getAvgPrice(plan: Plan): number {
  const stated = Number(getVariablesObjValue(plan, 'AvgPrice'));
  if (stated) return stated;
  const nights = plan?.RoomPlanPrices ?? [];
  const sum = nights.reduce((total, { Price }) => AppHelper.add(total, Number(Price) || 0), 0);
  return AppHelper.div(sum, nights.length || 1);
}

export const getRoomRateRule = (plan: Plan) => getVariablesObjValue(plan, 'RoomRateRule');

export const getInstantConfirmation = (plan: Plan) => String(getVariablesObjValue(plan, 'InstantConfirmation')) === '1';

export const getBreakfast = (plan: Plan) => getVariablesObjValue(plan, 'Breakfast');

export const getFullHouseOrCanBook = (plan: Plan) => getVariablesObjValue(plan, 'FullHouseOrCanBook');

export const isFull = (plan: Plan) => /full/i.test(getFullHouseOrCanBook(plan) ?? '');

export const isNoPermission = (plan: Plan) => /nopermission/i.test(getFullHouseOrCanBook(plan) ?? '');

/** Whether the guest may book a plan above the policy limit and pay the difference. */
export function checkRoomPlanIsFreeBook(plan: Plan): boolean {
  return !!getVariablesObjValue(plan, 'IsSelfPayAmount') && Number(getVariablesObjValue(plan, 'SelfPayAmount')) > 0;
}

export function getRoomRateRuleMessage(plan: Plan): string {
  return (plan?.RoomPlanRules ?? []).flatMap(({ Description }) => Description || []).join(',');
}

/** The key by which the policy names the plan; empty when it has none. */
export const getRoomPlanUniqueId = (plan: Plan) => String(getVariablesObjValue(plan, 'RoomPlanUniqueId') ?? '');

export const hasOwnId = ({ Id }: RoomPlanEntity) => !!Id && String(Id) !== '0';

/** Also recognises the same plan in a later response. */
export function isSameRoomPlan(a: RoomPlanEntity, b: RoomPlanEntity): boolean {
  const [keyOfA, keyOfB] = [getRoomPlanUniqueId(a), getRoomPlanUniqueId(b)];
  return keyOfA && keyOfB ? keyOfA === keyOfB : hasOwnId(a) && String(a.Id) === String(b.Id);
}
