import { Methods, method, refuse } from '../protocol';
import { insuranceOffers, lateInsuranceKey } from '../world/insurances';
import { keyOf } from '../world/orders';
import { orderOf } from '../world/orders-book';

interface InsuranceWish {
  OrderId: string;
  travelkey: string;
  /** JSON text. */
  Product: string;
}

export const insuranceMethods: Methods = {
  'TmcApiOrderUrl-Insurance-Book': method<InsuranceWish>(({ world, session, data }) => {
    const order = orderOf(world, session, data.OrderId);
    const item = order.items.find(({ id }) => keyOf(id) === data.travelkey) ?? refuse('行程不存在');
    const offer = insuranceOffers(order, item).find(({ Id }) => Id === JSON.parse(data.Product).Id);
    if (!offer) refuse('该行程已投保，或不能购买此保险');
    item.lateInsurance = { name: offer.Name, premium: offer.Price };
    return { Key: lateInsuranceKey(item), TradeNo: order.id };
  }),
};
