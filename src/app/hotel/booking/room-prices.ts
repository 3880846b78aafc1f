import dayjs from 'dayjs/esm';
import { dateText, nightsBetween } from '@app/order/order-times';
import { Bill, PriceLine, billsOf } from '@app/tmc/booking/prices';
import { RoomPlanEntity } from '../hotel.models';
import { getAvgPrice } from '../rules/room-plans';
import { RoomBookingForm } from './room-booking.models';
import { RoomBookingTexts } from './room-booking.texts';
import { isPaidAtHotel } from './room-terms';

export interface NightPrice {
  date: string;
  price?: number | string;
}

export const calcNights = (plan: RoomPlanEntity) => nightsBetween(plan.BeginDate, plan.EndDate);

export const nightlyPrices = (plan: RoomPlanEntity): NightPrice[] =>
  (plan.RoomPlanPrices ?? []).map(({ Date, Price }) => ({ date: dateText(Date), price: Price }));

/** Every night of the stay at the average price. */
export function averagePrices(plan: RoomPlanEntity): NightPrice[] {
  const first = dayjs(dateText(plan.BeginDate));
  return Array.from({ length: calcNights(plan) ?? 0 }, (_, night) => ({
    date: first.add(night, 'day').format('YYYY-MM-DD'),
    price: getAvgPrice(plan),
  }));
}

/** The plan's own total counts, and its nights only explain it. What is paid at the hotel is shown, but not added. */
export function roomBills(form: RoomBookingForm, texts: RoomBookingTexts): Bill[] {
  return billsOf(form, texts, ({ roomPlan: plan }) => {
    const stay: PriceLine = {
      label: `${calcNights(plan) ?? ''}${texts.nightsInAll}`,
      text: `￥${plan.TotalAmount ?? 0}`,
      amount: isPaidAtHotel(plan) ? 0 : plan.TotalAmount,
    };
    const nights = nightlyPrices(plan).map(({ date, price }) => ({ label: date, text: `1×￥${price ?? 0}` }));
    return { title: isPaidAtHotel(plan) ? texts.feesAtHotel : texts.roomFees, lines: [stay, ...nights] };
  });
}
