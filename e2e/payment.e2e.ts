import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { orderTimings } from '../server/world/orders';
import { answerAlert, expectShown, openAs, tap } from './support/app';
import {
  BOOK,
  agreeToNotices,
  choosePayType,
  expectCheckout,
  openBookingForm,
  submitButton,
} from './support/flight-booking';
import { pressBack } from './support/gestures';
import { cardButton, openOrders, orderCard } from './support/orders';
import { choosePayWay, finishPayment, installPaymentApps, installWechat, payByQuickPay } from './support/payment';
import { expect, test } from './support/test';

async function submitAtOwnExpense(page: Page) {
  await openBookingForm(page);
  await choosePayType(page, '个付');
  await agreeToNotices(page);
  await submitButton(page).click();
}

async function bookAtOwnExpense(page: Page, server: StandInServer) {
  await openAs(page, server, 'lin');
  await submitAtOwnExpense(page);
}

test('a reload during a booking does not create a second order', async ({ page, server }) => {
  const answer = server.api.hold(BOOK);
  await bookAtOwnExpense(page, server);
  await expect.poll(() => server.api.sent(BOOK)).toHaveLength(1);
  await page.reload();
  answer();
  await answerAlert(page, /已生成订单 \d+/, '查看订单');
  await expect(page).toHaveURL(/order-list_df\?tabId=1/);
  expect(server.api.sent(BOOK)).toHaveLength(1);
});

test('after a restart for a new release, the app leads to the unpaid order', async ({
  page,
  server,
  browserErrors,
}) => {
  await bookAtOwnExpense(page, server);
  await expectShown(page, '正在预订中，请稍候...');
  await page.route('**/chunk-*.js', (route) => route.fulfill({ status: 404 }));
  await page.getByText('是否重新启动').waitFor({ timeout: 20_000 });
  await page.unrouteAll();
  await answerAlert(page, '是否重新启动', '重新启动');
  await answerAlert(page, /已生成订单 \d+/, '查看订单');
  await expect(page).toHaveURL(/order-list_df\?tabId=1/);
  browserErrors.length = 0;
});

test('a booking and its payment that both time out are not repeated, and their results are shown later', async ({
  page,
  server,
}) => {
  await page.clock.install();
  await installPaymentApps(page, server);
  server.api.hold(BOOK);
  await bookAtOwnExpense(page, server);
  await expect.poll(() => server.api.sent(BOOK)).toHaveLength(1);
  const answerOrderList = server.api.hold('TmcApiOrderUrl-Order-List');
  await page.clock.fastForward('01:01');
  await expectShown(page, /正在为您查询订单/);
  answerOrderList();

  const answers = ['Pay-Process', 'Order-Detail'].map((name) => server.api.hold(`TmcApiOrderUrl-${name}`));
  await choosePayWay(page, '微信支付');
  await expectShown(page, '正在确认支付结果…');
  await expect(async () => {
    await page.clock.fastForward('00:10');
    await expect(page.locator('ion-alert')).toBeVisible({ timeout: 500 });
  }).toPass({ intervals: [100] });
  await answerAlert(page, '请勿重复支付');
  await expectShown(page, '支付结果正在确认中，请勿重复支付');

  answers.forEach((answer) => answer());
  await expectShown(page, '您的订单正在预订，稍后请至订单列表查询');
  expect([...server.api.sent(BOOK), ...server.api.sent('TmcApiOrderUrl-Pay-Create')]).toHaveLength(2);

  await pressBack(page);
  await expect(page).toHaveURL(/checkout-success/);
  await tap(page, '跳转订单列表');
  await expect(page).toHaveURL(/order-list_df\?tabId=1/);
});

test('if WeChat reports no payment result, the booking continues when the traveller is back', async ({
  page,
  server,
}) => {
  const wechat = await installWechat(page, server, 'browser');
  wechat.isSilent = true;
  await bookAtOwnExpense(page, server);
  await choosePayWay(page, '微信支付');
  await expect(async () => {
    const button = submitButton(page);
    if (await button.isVisible()) await button.tap({ force: true, timeout: 1000 });
    await expect(page).toHaveURL(/checkout-success.*payResult=true/, { timeout: 1000 });
  }).toPass();
});

test('going back from the payment page shows the order as unpaid', async ({ page, server }) => {
  await bookAtOwnExpense(page, server);
  await expectShown(page, '正在预订中，请稍候...');
  await pressBack(page);
  await choosePayWay(page, '支付宝支付');
  await page.getByRole('button', { name: '确认支付' }).waitFor();
  await page.goBack();
  await expectShown(page, /尚未支付/);
  await expect(page).toHaveURL(/payResult=false/);
  await page.reload();
  await expectShown(page, /尚未支付/);
});

test('the back button closes the payment methods and leads to the checkout page', async ({ page, server }) => {
  await bookAtOwnExpense(page, server);
  await page.getByRole('radio', { name: '快钱快捷' }).click({ timeout: 20_000 });
  await pressBack(page);
  await expectCheckout(page);
  await expectShown(page, /尚未支付/);
});

test('an order that is paid in one window is not paid again in another', async ({ page, context, server }) => {
  const [unpaid] = await openOrders(page, server, 'lin');
  const second = await context.newPage();
  await second.goto('/?path=order-list');
  for (const window of [second, page]) await cardButton(orderCard(window, unpaid), '去支付').click();
  await second.getByText('请选择支付方式').waitFor();
  orderTimings(server.world).lateBank = 200_000;
  await payByQuickPay(page, 'late');

  await choosePayWay(second, '快钱快捷');
  await answerAlert(second, '不要重复支付', '稍后查看');
  expect(unpaid.payments).toHaveLength(1);
});

test('without payment apps, the shell opens its own browser and waits for the payment', async ({ page, server }) => {
  await installPaymentApps(page, server, false);
  await openAs(page, server, 'lin', { style: 'en' });
  await openBookingForm(page);
  await choosePayType(page, 'Personal');
  await submitButton(page).click();
  const opening = page.waitForEvent('popup');
  await choosePayWay(page, 'Alipay payment');
  const browser = await opening;
  await finishPayment(browser);
  await expect(page).toHaveURL(/flight-book_en/);

  await browser.close();
  await expectCheckout(page);
  await expect(page).toHaveURL(/payResult=true/);
});
