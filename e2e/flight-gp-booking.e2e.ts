import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { dueOf, totalOf } from '../server/world/orders';
import { allOrders } from '../server/world/orders-book';
import { answerAlert, openAs, openAsAgent, tap } from './support/app';
import { chooseGpFlight } from './support/flight-gp';
import {
  GP_BOOK,
  confirmGpPick,
  fillRows,
  giveContactAndConsent,
  gpForm,
  gpPassengerForm,
  openGpPicker,
  saveGpPassenger,
} from './support/flight-gp-booking';
import { openEnglishOrder, orderCard } from './support/orders';
import { payByQuickPay } from './support/payment';
import { expect, test } from './support/test';

async function beginPassenger(page: Page, 姓名: string, 证件号码: string) {
  await tap(gpForm(page), '添加乘机人');
  await fillRows(gpPassengerForm(page), { 姓名, 证件号码, 联系号码: '13800001031' });
}

async function expectListedOrder(page: Page, server: StandInServer) {
  await expect(page).toHaveURL(/#\/order-list.*tabId=1/);
  const [order] = allOrders(server.world);
  await expect(orderCard(page, order)).toBeVisible();
  return order;
}

test('two new passengers are booked with their own data after the first one was edited', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await page.getByRole('button', { name: 'GP机票' }).click();
  await expect(page).toHaveURL(/#\/search-flight-gp/);
  await chooseGpFlight(page);
  await giveContactAndConsent(page);
  await tap(gpForm(page), '提交出票');
  await answerAlert(page, '乘客不能为空,请添加乘客');

  await beginPassenger(page, '许听澜', '110101199001010011');
  await tap(gpPassengerForm(page), '中国建设银行');
  await tap(page.locator('app-select-card-bins'), '北京银行');
  await expect(page.locator('app-select-card-bins')).toHaveCount(0);
  await saveGpPassenger(page);
  await beginPassenger(page, '白见川', '110101199202020022');
  await saveGpPassenger(page);
  await tap(gpForm(page), '许听澜');
  await fillRows(gpPassengerForm(page), { 证件号码: '11010119900101003X' });
  await saveGpPassenger(page, '已完成修改');

  await tap(gpForm(page), '提交出票');
  await answerAlert(page, '您的订单正在预订');
  await expect(orderCard(page, await expectListedOrder(page, server))).toContainText(/白见川.*许听澜/s);
  expect(server.api.sent('TmcApiBookUrl-FlightGp-Init')).toHaveLength(1);
  expect(server.api.sent(GP_BOOK)).toMatchObject([
    {
      PassengerDtos: [
        { Pid: '5005', Name: '白见川', GPCardBin: '628366' },
        { Pid: '5004', Number: '11010119900101003X', GPCardBin: '628203', GPCardName: '北京银行' },
      ],
    },
  ]);
});

test('a self-booker insures a frequent passenger and pays the total that was shown', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-flight-gp' });
  await chooseGpFlight(page);
  await openGpPicker(page, '顾南乔');
  await confirmGpPick(page);
  await gpForm(page).getByRole('radio', { name: '航班延误险' }).click();
  await gpForm(page).getByRole('radio', { name: '个付' }).click();
  await giveContactAndConsent(page);
  const total = await gpForm(page).locator('.ui-pay .ui-price').innerText();
  await gpForm(page).locator('.ui-pay .ui-price').click();
  await expect(gpForm(page).getByText('机票票价')).toBeVisible();
  await page.goBack();
  await expect(gpForm(page).getByText('机票票价')).toHaveCount(0);

  await tap(gpForm(page), '提交出票');
  await payByQuickPay(page);
  const order = await expectListedOrder(page, server);
  expect([`￥${totalOf(order)}`, dueOf(order, server.world.now().getTime())]).toEqual([total, 0]);
});

test('an agent saves an order for a passenger who is verified by his employer', async ({ page, server }) => {
  await openAsAgent(page, server);
  await chooseGpFlight(page);
  await beginPassenger(page, '许听澜', '110101199001010011');
  await gpPassengerForm(page).locator('ion-select').filter({ visible: true }).click();
  await page.locator('ion-alert').getByRole('radio', { name: '单位' }).click();
  await answerAlert(page, '选择验证类型');
  await fillRows(gpPassengerForm(page), { 单位: '青岚市档案馆' });
  await saveGpPassenger(page);
  await giveContactAndConsent(page);

  await tap(gpForm(page), '保存订单');
  await answerAlert(page, '订单已保存!');
  expect(await expectListedOrder(page, server)).toMatchObject({ isSaved: true });
  expect(server.api.sent(GP_BOOK)).toMatchObject([
    { PassengerDtos: [{ GPValidateStatus: '2', GPOrganization: '青岚市档案馆', GPCardBin: '' }] },
  ]);
});

test('a self-booker books a GP flight in English', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-flight-gp', style: 'en' });
  await chooseGpFlight(page);
  await openGpPicker(page, '顾南乔');
  await confirmGpPick(page);
  await giveContactAndConsent(page);
  await tap(gpForm(page), '提交出票');
  await answerAlert(page, /正在预订|being booked/);
  await openEnglishOrder(page, await expectListedOrder(page, server));
});
