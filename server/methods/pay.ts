import { Methods, method, refuse } from '../protocol';
import { Payment, State, arrivedPayments, isCancelled, keyOf } from '../world/orders';
import { orderOf } from '../world/orders-book';
import { payKindNames } from '../world/orders-records';
import { PaymentWish, createPayment, findPayment } from '../world/payments';

const [ALIPAY, QUICK_PAY] = ['2', '6'];

function wechatOrder({ number }: Payment, createType: string | undefined, now: Date) {
  const [time, nonce, sign] = [String(Math.floor(now.getTime() / 1000)), keyOf(`nonce ${number}`), keyOf(number)];
  if (createType !== 'App') {
    return { timeStamp: time, nonceStr: nonce, package: `prepay_id=${number}`, signType: 'MD5', paySign: sign };
  }
  const merchant = { appid: 'wx-lantu-demo', partnerid: '1900000021', package: 'Sign=WXPay' };
  return { ...merchant, prepayid: number, noncestr: nonce, timestamp: time, sign };
}

export const payMethods: Methods = {
  'TmcApiBookUrl-Home-CheckPay': method<{ OrderId: string }>(({ world, session, data }) => {
    const order = orderOf(world, session, data.OrderId);
    if (isCancelled(order)) refuse('订单已取消');
    if (order.items.some(({ state }) => state === State.Booking)) refuse('正在占座');
    return true;
  }),

  'TmcApiOrderUrl-Pay-Create': method<PaymentWish>(({ world, session, data, origin }) => {
    const payment = createPayment(world, session, data);
    if (data.Type === QUICK_PAY) return { Url: `${origin}/cashier/${payment.number}` };
    if (data.Type === ALIPAY)
      return { Status: true, Body: `out_trade_no=${payment.number}&total_amount=${payment.amount}` };
    return { Status: true, Number: payment.number, ...wechatOrder(payment, data.CreateType, world.now()) };
  }),

  'TmcApiOrderUrl-Pay-Process': method<{ OutTradeNo: string; Type: string }>(({ world, session, data }) => {
    const orderId = data.Type === ALIPAY ? data.OutTradeNo : findPayment(world, data.OutTradeNo)?.order.id;
    const arrived = arrivedPayments(orderOf(world, session, orderId), world.now().getTime());
    return arrived.some(({ kind, number }) => kind === data.Type && (kind === ALIPAY || number === data.OutTradeNo));
  }),

  'TmcApiOrderUrl-Pay-GetOrderPays': method(() => payKindNames),
};
