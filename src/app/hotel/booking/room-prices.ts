import dayjs from 'dayjs/esm';
import { Bill, PriceLine, billsOf } from '@app/booking/form/prices';
import { dateText, nightsBetween } from '@app/shared/calendar/date-texts';
import { RoomPlanEntity } from '../hotel.models';
import { getAvgPrice } from '../rules/room-plans';
import { HotelCombindInfo, RoomBookingForm } from './room-booking.models';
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

export interface RoomPricing {
  nightsOf(plan: RoomPlanEntity): NightPrice[];
  /** The amount that the room adds to the total. */
  amountOf(block: HotelCombindInfo): number | string | undefined;
}

/** An amount paid at the hotel is shown, but not added to the total. */
const atHome: RoomPricing = {
  nightsOf: nightlyPrices,
  amountOf: ({ roomPlan }) => (isPaidAtHotel(roomPlan) ? 0 : roomPlan.TotalAmount),
};

/** The plan's own total counts, and its nights only explain it. */
export function roomBills(form: RoomBookingForm, texts: RoomBookingTexts, pricing = atHome): Bill[] {
  return billsOf(form, texts, (block) => {
    const plan = block.roomPlan;
    const stay: PriceLine = {
      label: `${calcNights(plan) ?? ''}${texts.nightsInAll}`,
      text: `￥${plan.TotalAmount ?? 0}`,
      amount: pricing.amountOf(block),
    };
    const nights = pricing.nightsOf(plan).map(({ date, price }) => ({ label: date, text: `1×￥${price ?? 0}` }));
    return { title: isPaidAtHotel(plan) ? texts.feesAtHotel : texts.roomFees, lines: [stay, ...nights] };
  });
}
