import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { answerAlert, expectShown, expectToast, openAs, tap } from './support/app';
import {
  BOOK,
  agreeToNotices,
  choosePayType,
  expectCheckout,
  openBookingForm,
  submitButton,
} from './support/flight-booking';
import { cardButton, openOrders, orderCard } from './support/orders';
import { choosePayWay, endAtCashier, installPaymentApps, letBankAnswer, payInBrowser } from './support/payment';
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

test('a reload over a booking does not lead to a second one', async ({ page, server }) => {
  test.slow();
  const answer = server.api.hold(BOOK);
  await bookAtOwnExpense(page, server);
  await expect.poll(() => server.api.sent(BOOK)).toHaveLength(1);
  await openAs(page, server, 'lin', { path: 'tabs' });
  answer();

  await submitAtOwnExpense(page);
  await answerAlert(page, /已生成订单 \d+/, '查看订单');
  await expect(page).toHaveURL(/order-list_df\?tabId=1/);
  expect(server.api.sent(BOOK)).toHaveLength(1);
});

test("the browser's way back from the pay page leads to the unpaid order", async ({ page, server }) => {
  test.slow();
  await bookAtOwnExpense(page, server);
  await expectShown(page, '正在预订中，请稍候...');
  await page.evaluate(() => history.back());
  await choosePayWay(page, '支付宝支付');
  await page.getByRole('button', { name: '确认支付' }).waitFor();
  await page.goBack();
  await expectShown(page, /尚未支付/);
});

test('a late payment on the pay page is not taken twice, though the app has started anew', async ({ page, server }) => {
  const orders = await openOrders(page, server, 'lin');
  const stay = orders.filter(({ product }) => product === 'Hotel')[0];
  const payButton = cardButton(orderCard(page, stay), '去支付');
  await tap(page, '酒店');
  await payButton.click();
  await payInBrowser(page, '微信支付', 'late');

  await payButton.click();
  await answerAlert(page, '不要重复支付', '稍后查看');
  await expect(payButton).toBeVisible();
  letBankAnswer(server);
  await payButton.click();
  await expectToast(page, '订单支付成功');
  expect(stay.payments).toHaveLength(1);
});

test('without payment apps the shell pays in its own browser, and waits for it', async ({ page, server }) => {
  test.slow();
  await installPaymentApps(page, server, false);
  await openAs(page, server, 'lin', { style: 'en' });
  await openBookingForm(page);
  await choosePayType(page, 'Personal');
  await submitButton(page).click();
  const opening = page.waitForEvent('popup');
  await choosePayWay(page, 'Alipay payment');
  const browser = await opening;
  await endAtCashier(browser);
  await expect(page).toHaveURL(/flight-book_en/);

  await browser.close();
  await expectCheckout(page);
  await expect(page).toHaveURL(/payResult=true/);
});
