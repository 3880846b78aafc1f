import { refuse } from '../protocol';
import { Session } from './accounts';
import { lateInsuranceKey } from './insurances';
import { Order, Payment, awaitsApproval, dueOf, isCancelled, isPayable, openPayment, orderTimings } from './orders';
import { allOrders, orderOf } from './orders-book';
import { World } from './world';

export interface PaymentWish {
  OrderId: string;
  Type: string;
  CreateType?: string;
  Key?: string;
}

export function createPayment(world: World, session: Session, { OrderId, Type, Key }: PaymentWish): Payment {
  const [order, now] = [orderOf(world, session, OrderId), world.now().getTime()];
  if (isCancelled(order)) refuse('订单已取消，不能支付');
  const insurance = order.items.find((item) => lateInsuranceKey(item) === Key)?.lateInsurance;
  if (insurance) return Object.assign(openPayment(order, Type, insurance.premium), { key: Key });
  if (awaitsApproval(order, now)) refuse('订单正在审批，请于审批完成后支付');
  if (!dueOf(order, now)) refuse('订单无需支付');
  if (!isPayable(order, now)) refuse('订单正在处理，请稍后支付');
  return openPayment(order, Type, dueOf(order, now));
}

export function findPayment(world: World, number: string): { order: Order; payment: Payment } | undefined {
  return allOrders(world)
    .flatMap((order) => order.payments.map((payment) => ({ order, payment })))
    .find(({ payment }) => payment.number === number);
}

/** The traveller pays; the agency hears of it at once, unless the bank is late. */
export function payAtProvider(world: World, number: string, isLate = false): void {
  const delay = isLate ? orderTimings(world).lateBank : 0;
  const payment = findPayment(world, number)?.payment;
  if (payment) payment.arrivesAt = Math.min(payment.arrivesAt, world.now().getTime() + delay);
}
