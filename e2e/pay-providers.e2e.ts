import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { orderTimings } from '../server/world/orders';
import { answerAlert, expectShown, expectToast, tap } from './support/app';
import { cardButton, openOrders, orderCard } from './support/orders';
import {
  PayEnding,
  choosePayWay,
  installPaymentApps,
  installWechat,
  letBankAnswer,
  payByQuickPay,
  payInBrowser,
} from './support/payment';
import { expect, test } from './support/test';

interface Provider {
  name: string;
  install?(page: Page, server: StandInServer): Promise<{ ending: PayEnding }>;
  pay(page: Page, ending: PayEnding): Promise<void>;
  /** The alerts after a payment, if the provider reports how it ended. Providers that are only a page report nothing. */
  alerts?: Partial<Record<PayEnding, string>>;
}

const late = '请勿重复支付';
const pick = (way: string) => (page: Page) => choosePayWay(page, way);

const providers: Provider[] = [
  {
    name: 'the Alipay app',
    install: installPaymentApps,
    pay: pick('支付宝支付'),
    alerts: { cancel: '用户取消', fail: '余额不足', late },
  },
  {
    name: 'the WeChat app',
    install: installPaymentApps,
    pay: pick('微信支付'),
    alerts: { cancel: '用户取消', fail: '微信支付结果：-3', late },
  },
  {
    name: "WeChat's browser",
    install: (page, server) => installWechat(page, server, 'browser'),
    pay: pick('微信支付'),
    alerts: { fail: '支付失败', late },
  },
  {
    name: 'the mini program',
    install: (page, server) => installWechat(page, server, 'miniprogram'),
    pay: pick('微信支付'),
  },
  { name: 'quick pay', pay: payByQuickPay },
  { name: "the agency's pay page", pay: (page, ending) => payInBrowser(page, '微信支付', ending) },
];

for (const { name, install, pay, alerts } of providers) {
  test(`${name} handles cancelled, failed and late payments without charging twice`, async ({ page, server }) => {
    const apps = await install?.(page, server);
    const orders = await openOrders(page, server, 'lin');
    const [flight, stay] = ['Flight', 'Hotel'].map((wanted) => orders.filter(({ product }) => product === wanted)[0]);
    const payButton = (order = stay) => cardButton(orderCard(page, order), '去支付');
    const lists = () => server.api.sent('TmcApiOrderUrl-Order-List').length;

    async function endPayment(ending: PayEnding) {
      const listsBefore = lists();
      if (apps) apps.ending = ending;
      await pay(page, ending);
      if (alerts?.[ending]) await answerAlert(page, alerts[ending]);
      await expect.poll(lists).toBeGreaterThan(listsBefore);
    }

    await payButton(flight).click();
    await endPayment('pay');
    await expect(orderCard(page, flight)).toContainText('完成');
    await expect(payButton(flight)).toHaveCount(0);

    await tap(page, '酒店');
    await payButton().click();
    for (const ending of ['cancel', 'fail'] as const) {
      await endPayment(ending);
      await payButton().click();
      if (!alerts) await answerAlert(page, '不要重复支付', '继续支付');
    }

    orderTimings(server.world).lateBank = 200_000;
    await endPayment('late');
    const lateButton = alerts ? cardButton(orderCard(page, stay), '支付确认中') : payButton();
    const listsBefore = lists();
    await lateButton.click();
    await (alerts ? answerAlert(page, late) : answerAlert(page, '不要重复支付', '稍后查看'));
    // The bank must answer only after this list has loaded. Otherwise the list would have no pay button.
    await expect.poll(lists).toBeGreaterThan(listsBefore);
    await expect(lateButton).toBeVisible();
    letBankAnswer(server);
    await lateButton.click();
    await expectToast(page, '订单支付成功');
    await expectShown(orderCard(page, stay), /完成/);
    expect(stay.payments.filter(({ arrivesAt }) => Number.isFinite(arrivesAt))).toHaveLength(1);
  });
}
