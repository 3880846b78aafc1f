import { Router } from 'express';
import { Answer } from '../protocol';
import { sessions } from '../world/accounts';
import { Order } from '../world/orders';
import { payKindNames } from '../world/orders-records';
import { createPayment, findPayment, payAtProvider } from '../world/payments';
import { World } from '../world/world';
import { phonePage } from './phone-page';

const TAB_IDS = { Flight: 1, Train: 2, Hotel: 3, Car: 7 };

const endings: Record<string, { button: string; result: string; isPaid?: boolean } | undefined> = {
  pay: { button: '确认支付', result: '支付成功', isPaid: true },
  late: { button: '支付，但银行稍后才通知', result: '支付已提交，等待银行确认', isPaid: true },
  fail: { button: '模拟余额不足', result: '支付失败：余额不足' },
  cancel: { button: '取消支付', result: '已取消支付' },
};

/** If the browser has left the app, a button leads back. A frame or an in-app browser is closed instead. */
function wayBack({ product }: Order, wechatNumber: string, lang: unknown): string {
  const query = new URLSearchParams({
    path: 'order-list',
    tabId: String(TAB_IDS[product]),
    ...(wechatNumber && { wechatPayResultNumber: wechatNumber }),
    ...(lang === 'en' && { style: 'en' }),
  });
  return `<button id="back" onclick="location = '/?${query}'">返回商户</button>
    <p id="hint">请点右上角关闭本页，返回查看订单。</p>
    <script>(parent !== window || opener ? back : hint).remove()</script>`;
}

/** The agency's pay page and the quick-pay page. No money moves: the visitor chooses how the payment ends. */
export function cashierPages(router: Router, world: World): void {
  router.get('/home/Pay', ({ query }, response) => {
    const lang = query['Language'];
    const session = sessions(world).get(String(query[String(query['TicketName'] || 'ticket')]));
    if (!session) return response.send(phonePage('收银台', '<h1>登录已失效</h1>', lang));
    try {
      const { number } = createPayment(world, session, JSON.parse(String(query['Data'])));
      return response.redirect(`/cashier/${number}${lang === 'en' ? '?lang=en' : ''}`);
    } catch (error) {
      return response.send(
        phonePage('收银台', `<h1>${error instanceof Answer ? error.envelope.Message : '请求有误'}</h1>`, lang),
      );
    }
  });

  router.get('/cashier/:number', ({ params, query }, response) => {
    const found = findPayment(world, params.number);
    if (!found) return response.sendStatus(404);
    const { order, payment } = found;
    const buttons = Object.entries(endings).map(
      ([name, end]) => `<button name="end" value="${name}">${end?.button}</button>`,
    );
    const facts = `<h1>${payKindNames[payment.kind]}收银台</h1><p>订单 ${order.id}</p><h2>￥${payment.amount}</h2>`;
    return response.send(phonePage('收银台', `${facts}<form method="post">${buttons.join('')}</form>`, query['lang']));
  });

  router.post('/cashier/:number', ({ params, query, body }, response) => {
    const [found, ending] = [findPayment(world, params.number), endings[body.end]];
    if (!found || !ending) return response.sendStatus(404);
    const { order, payment } = found;
    if (ending.isPaid) payAtProvider(world, payment.number, body.end === 'late');
    const wechatNumber = payment.kind === '3' && ending.isPaid ? payment.number : '';
    return response.send(
      phonePage('收银台', `<h1>${ending.result}</h1>${wayBack(order, wechatNumber, query['lang'])}`, query['lang']),
    );
  });
}
