import { StandInServer } from '../server/stand-in-server';
import { State, awaitsApproval, dueOf, totalOf } from '../server/world/orders';
import { findOrder } from '../server/world/orders-book';
import { answerAlert, dayFromNow, expectShown, goTo, openAs, openAsAgent, tap } from './support/app';
import {
  BOOK,
  agreeToNotices,
  bookingPage,
  bookingTotal,
  choosePayType,
  expectCheckout,
  giveReasons,
  openBookingForm,
  submitButton,
} from './support/flight-booking';
import { openEnglishOrder } from './support/orders';
import { confirmPassenger, endAdding, findColleague, passengerSelection } from './support/passengers';
import { payByQuickPay } from './support/payment';
import { expect, test } from './support/test';

function orderOn(server: StandInServer, id: string) {
  const order = findOrder(server.world, id);
  if (!order) throw new Error(`no order ${id}`);
  return order;
}

test('a self-booker books a flight and pays the total that was shown', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openBookingForm(page);
  await bookingPage(page).getByRole('radio', { name: '航班延误险' }).click();
  await choosePayType(page, '个付');
  await submitButton(page).click();
  await tap(page.getByRole('alertdialog', { name: '订票服务协议' }), '同意');
  expect(server.api.sent(BOOK)).toEqual([]);

  const total = await bookingTotal(page).innerText();
  await submitButton(page).click();
  await expectShown(page, '正在预订中，请稍候...');
  await payByQuickPay(page);

  const id = await expectCheckout(page);
  await expect(page).toHaveURL(/payResult=true/);
  expect(`￥${totalOf(orderOn(server, id))}`).toBe(total);
  expect(dueOf(orderOn(server, id), server.world.now().getTime())).toBe(0);
  server.world.clockShift += 10_000;
  expect(orderOn(server, id).items).toMatchObject([{ state: State.Issued, insurance: { name: '航班延误险' } }]);
});

test('a booking can switch a frequent passenger to the document of a colleague and back', async ({ page, server }) => {
  await openAs(page, server, 'chen');
  await goTo(page, 'select-passenger-df?forType=1');
  await findColleague(page, '林知远');
  await passengerSelection(page).getByRole('radio').last().click();
  await confirmPassenger(page);
  await endAdding(page, true);
  await openBookingForm(page);
  const heading = bookingPage(page).getByRole('heading', { level: 3 }).first();
  const guest = await heading.innerText();
  expect(guest).toMatch(/^[A-Z]+\/[A-Z]+$/);

  for (const holder of ['林知远', guest]) {
    await bookingPage(page).getByRole('button', { name: '选择证件' }).click();
    await page.locator('ion-popover').getByRole('radio', { name: holder }).click();
    await tap(page.locator('ion-popover'), '确定');
    await expect(heading).toHaveText(holder);
  }

  await agreeToNotices(page);
  await submitButton(page).click();
  await expectCheckout(page);
  expect(server.api.sent(BOOK)).toMatchObject([{ Passengers: [{ Credentials: { Name: guest } }] }]);
});

test('a form for two passengers over policy can be corrected and sent, and its order waits for approval', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'zhou');
  await openBookingForm(page, { passengers: ['林知远', '江晚晴'], cabin: 'warning' });
  await agreeToNotices(page);

  await submitButton(page).click();
  await answerAlert(page, /林知远 【.*\*.*】 超标原因 信息不能为空/);
  await giveReasons(page);
  await submitButton(page).click();
  await answerAlert(page, /江晚晴 【.*】 审批人 信息不能为空/);
  await bookingPage(page).locator('[approverid]').click();
  await tap(page.locator('ion-modal'), /陈望舒/);
  expect(server.api.sent(BOOK)).toEqual([]);

  await submitButton(page).click();
  const order = orderOn(server, await expectCheckout(page));
  await expect(page).toHaveURL(/isApproval=true/);
  expect(order.items.map(({ traveller }) => traveller.name)).toEqual(['林知远', '江晚晴']);
  expect(awaitsApproval(order, server.world.now().getTime())).toBe(true);
});

test('a refused booking can be sent again, and a double tap books only once', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openBookingForm(page);
  await agreeToNotices(page);
  const undo = server.api.fail(BOOK, { Status: false, Message: '航司系统繁忙' });
  await submitButton(page).click();
  await answerAlert(page, '航司系统繁忙');
  undo();

  await expect(submitButton(page)).toBeEnabled();
  await bookingPage(page)
    .locator('.ui-pay ion-button')
    .evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await answerAlert(page, '您的订单正在预订');
  await expectCheckout(page);
  expect(server.api.sent(BOOK)).toHaveLength(2);
});

test('a booking without a response is searched for in the order list and found', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openBookingForm(page);
  await agreeToNotices(page);
  let answerOrderList: (() => void) | undefined;
  server.api.intercept(BOOK, async (proceed) => {
    await proceed();
    answerOrderList = server.api.hold('TmcApiOrderUrl-Order-List');
    return 'http-error' as const;
  });

  await submitButton(page).click();
  await expectShown(page, /正在为您查询订单/);
  await expect(submitButton(page)).toBeDisabled();
  answerOrderList?.();
  await answerAlert(page, '您的订单正在预订');
  expect(orderOn(server, await expectCheckout(page)).ownerId).toBe('1001');
  expect(server.api.sent(BOOK)).toHaveLength(1);
});

test('a round trip makes one order, and the checkout offers hotels at the destination', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openBookingForm(page, { backDate: dayFromNow(9) });
  await agreeToNotices(page);
  await submitButton(page).click();
  await answerAlert(page, '您的订单正在预订');
  expect(orderOn(server, await expectCheckout(page)).items).toHaveLength(2);
  expect(decodeURIComponent(page.url())).toContain('cityName=上海');
});

test('an agent can correct the form after failed validation, and saves the order', async ({ page, server }) => {
  await openAsAgent(page, server);
  await openBookingForm(page, { passengers: ['林知远'], cabin: 'warning' });
  await agreeToNotices(page);
  const saveButton = bookingPage(page).getByRole('button', { name: '保存订单' });

  await saveButton.click();
  await answerAlert(page, '超标原因 信息不能为空');
  await expect(submitButton(page)).toBeEnabled();
  await giveReasons(page);
  await saveButton.click();
  await answerAlert(page, '订单已保存!');
  await expectCheckout(page);
  expect(server.api.sent(BOOK)).toMatchObject([{ IsFromOffline: true, IsForbidAutoIssue: true, Channel: '代理H5' }]);
});

test('going back first closes the fee panel, then asks before it leaves the form', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openBookingForm(page);
  const insurance = bookingPage(page).getByRole('radio', { name: '航班延误险' });
  await insurance.click();
  await bookingTotal(page).click();
  await expectShown(bookingPage(page), '机票票价');
  await page.goBack();
  await expect(bookingPage(page).getByText('机票票价')).toHaveCount(0);
  await page.goBack();
  await answerAlert(page, '是否放弃所选航班信息？', '取消');
  await expect(insurance).toBeChecked();

  await bookingPage(page).getByRole('button', { name: '返回' }).click();
  await answerAlert(page, '是否放弃所选航班信息？');
  await expect(page).toHaveURL(/#\/tabs/);
});

test('a self-booker books a flight in English', async ({ page, server }) => {
  await openAs(page, server, 'lin', { style: 'en' });
  await openBookingForm(page, { cabin: 'warning' });
  await tap(bookingPage(page), 'Policies');
  await expectShown(page, /改期：/);

  await submitButton(page).click();
  await answerAlert(page, 'Excess reason Information cannot be empty');
  await giveReasons(page);

  // Here the terms of an insurance are a separate page. After a step back from it, the form must be unchanged.
  await bookingPage(page).locator('app-book-insurances button').first().click();
  await tap(page, 'Show more');
  await page.frameLocator('iframe').getByRole('heading', { name: 'Insurance terms' }).waitFor();
  await page.goBack();
  await submitButton(page).click();
  await answerAlert(page, /正在预订|being (booked|placed)/);
  const order = orderOn(server, await expectCheckout(page));
  expect(order.approval?.approverName).toBe('陈望舒');
  expect(server.api.sent('TmcApiBookUrl-Flight-Initialize')).toHaveLength(1);
  await openEnglishOrder(page, order);
});
