import { domesticTimeStamp, getDate } from '@app/core/app-helper/dates';
import { HotelPaymentType } from '@app/order/models/order-status.models';
import { dateText } from '@app/shared/calendar/date-texts';
import { HotelBookType, RoomPlanEntity } from '../hotel.models';
import { checkRoomPlanIsFreeBook } from '../rules/room-plans';

const HALF_HOUR = 30 * 60_000;
const ARRIVAL_STEPS = 36;

export const isPaidAtHotel = (plan: RoomPlanEntity) => Number(plan.PaymentType) === HotelPaymentType.SelfPay;

export const isPaidThroughUs = (plan?: RoomPlanEntity) =>
  [HotelPaymentType.Prepay, HotelPaymentType.Settle].includes(Number(plan?.PaymentType));

/** Whether the guest pays the part of the price above the policy limit. The same plan can also be booked without this. */
export const isRoomPlanFreeBook = (plan: RoomPlanEntity) => !!plan.isFreeBookRoom && checkRoomPlanIsFreeBook(plan);

/** The policy rules that the plan breaks for its guest. */
export const brokenRulesOf = (plan?: RoomPlanEntity): string[] => Object.values(plan?.Rules ?? {});

/** This supplier takes no bed wish, and wants the mobile number of a guarantee card. */
export const isElong = (plan: RoomPlanEntity) => Number(plan.BookType) === HotelBookType.Elong;

/** The half hours from noon to six the next morning that are still to come, in the hotel's time. */
export function arrivalTimes({ BeginDate }: RoomPlanEntity): string[] {
  const day = dateText(BeginDate);
  if (!day) return [];
  // In UTC: in the phone's time zone, summer time may begin or end that night.
  const noon = Date.parse(`${day}T12:00Z`);
  const times = Array.from({ length: ARRIVAL_STEPS + 1 }, (_, step) =>
    getDate(noon + step * HALF_HOUR)
      .toISOString()
      .slice(0, 16)
      .replace('T', ' '),
  );
  return times.filter((time) => domesticTimeStamp(time) > Date.now());
}
