import { PayType } from './companies';
import { Item, Order, isValid, keyOf } from './orders';

const COVER =
  '保险期间自行程开始时起，至行程结束时止。行程开始之前可退保，之后不可退保。理赔时请提供保单号、行程凭证和有效证件，保险公司将在十个工作日内答复。';

export const insuredAmounts: Record<string, number> = {
  航空意外险: 3_000_000,
  航班延误险: 200,
  铁路意外险: 800_000,
  铁路综合险: 1_200_000,
};

const offers: Partial<Record<Order['product'], { Id: string; Name: string; Price: number }[]>> = {
  Flight: [
    { Id: '71', Name: '航空意外险', Price: 30 },
    { Id: '72', Name: '航班延误险', Price: 20.2 },
  ],
  Train: [{ Id: '73', Name: '铁路意外险', Price: 10 }],
};

/** The insurances that can still be bought for a ticket without one. */
export function insuranceOffers({ product }: Order, item: Item, DetailUrl = '') {
  if (!isValid(item) || item.insurance || item.lateInsurance) return [];
  return (offers[product] ?? []).map((offer) => ({
    ...offer,
    InsuredAmount: insuredAmounts[offer.Name],
    Detail: COVER,
    DetailUrl,
  }));
}

export const lateInsuranceKey = (item: Item) => keyOf(`late insurance ${item.id}`);

/** If an insurance is bought after the ticket, the traveller pays for it himself, separately from the order. */
export function lateInsuranceRecords(order: Order, item: Item, now: number) {
  if (!item.lateInsurance) return [];
  const Key = lateInsuranceKey(item);
  const isPaid = order.payments.some(({ key, arrivesAt }) => key === Key && arrivesAt <= now);
  const keys = { Id: `5${item.id.slice(-7)}`, Key, AdditionKey: keyOf(`trip ${item.id}`), TravelKey: keyOf(item.id) };
  const state = isPaid ? { Status: 2, StatusName: '已生效' } : { Status: 1, StatusName: '预订中' };
  const { name: Name, premium: Premium } = item.lateInsurance;
  return [{ ...keys, ...state, Name, Premium, Count: 1, Detail: COVER, TravelPayType: PayType.Person }];
}
