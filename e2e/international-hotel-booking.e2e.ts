import { totalOf } from '../server/world/orders';
import { allOrders } from '../server/world/orders-book';
import { answerAlert, dayFromNow, expectShown, openAs, tap } from './support/app';
import { acceptWarranty, expectHotelOrders, warranty } from './support/hotel-booking';
import { bookPlan, tapRoom } from './support/hotel-detail';
import { destination } from './support/hotel-search';
import {
  INTER_HOTEL_BOOK,
  addCompanion,
  chooseRoomAbroad,
  formAbroad,
  nameCompanion,
  submitButton,
} from './support/international-hotel-booking';
import { ROOM_OVER_POLICY, openRoomFor, tapHotelAbroad } from './support/international-hotel-detail';
import { chooseInPanel, pickEntry, searchAbroad } from './support/international-hotel-search';
import { openEnglishOrder, orderCard } from './support/orders';
import { expect, test } from './support/test';

test("a secretary books a room abroad once, with her guest's passport", async ({ page, server }) => {
  await openAs(page, server, 'zhou');
  await page.getByRole('button', { name: '酒店', exact: true }).click();
  await expect(destination(page)).not.toContainText('请选择目的地');
  await tap(page, '国际*港澳台');
  await tap(page, '国籍');
  await pickEntry(page, '中国');
  await searchAbroad(page);
  await chooseInPanel(page, '房价/星级', '四星', '五星', '确定');
  await tapHotelAbroad(page);
  await openRoomFor(page, '林知远', ROOM_OVER_POLICY);
  await bookPlan(page, '标准价');

  const form = formAbroad(page);
  await expect(form.locator('app-stay-card')).toContainText(
    new RegExp(`${dayFromNow(4)}.*${dayFromNow(5)}.*${ROOM_OVER_POLICY}`),
  );
  const sum = form.locator('.ui-pay__sum');
  const total = await sum.locator('.ui-price').innerText();
  await sum.click();
  await expect(form.locator('.ui-fees')).toContainText(dayFromNow(4));
  await sum.click();
  await expect(form.locator('.ui-fees')).toHaveCount(0);

  await addCompanion(page, '顾', '南星');
  await submitButton(page).click();
  await answerAlert(page, /林知远 【E.*\*.*】 请为入住人【顾 南星】输入拼音或者英文/);
  await nameCompanion(page, 'GU', 'NANXING');
  await submitButton(page).click();
  await answerAlert(page, '超标原因 信息不能为空');
  await form.locator('[illegalreasonsid] input').fill('会场就在酒店');

  const tapTwice = (button: HTMLElement) => [button.click(), button.click()];
  await expect(submitButton(page)).toBeEnabled();
  await form.locator('.ui-pay ion-button').evaluate(tapTwice);
  await tap(warranty(page), '确定');
  await expect(warranty(page)).toContainText('取消');
  expect(server.api.sent(INTER_HOTEL_BOOK)).toEqual([]);
  await warranty(page).getByRole('checkbox').click();
  await warranty(page).locator('ion-button').evaluate(tapTwice);
  await answerAlert(page, '您的订单正在预订');
  await expectHotelOrders(page);

  const [order] = allOrders(server.world);
  await expect(orderCard(page, order)).toContainText('奥兰多');
  expect(`￥${totalOf(order)}`).toBe(total);
  expect(server.api.sent(INTER_HOTEL_BOOK)).toMatchObject([
    {
      Passengers: [
        {
          Credentials: { Id: '100102', Account: { Id: '1001' } },
          CustomerName: 'LIN,ZHIYUAN/GU,NANXING',
          CheckinTime: `${dayFromNow(4)}T14:00:00`,
        },
      ],
    },
  ]);
});

test('the form keeps its input during a visit to the documents, and personal payment waits for approval', async ({
  page,
  server,
}) => {
  await chooseRoomAbroad(page, server);
  await addCompanion(page, 'GU', 'NANXING');
  await formAbroad(page).getByRole('radio', { name: '个付' }).click();
  await tap(formAbroad(page), '新增');
  await expect(formAbroad(page)).toHaveCount(0);
  await page.goBack();

  await submitButton(page).click();
  await acceptWarranty(page);
  await expectShown(page, '正在预订中，请稍候');
  await expect(page.locator('ion-alert')).toBeVisible({ timeout: 20_000 });
  await answerAlert(page, '您的订单需要审批');
  await expectHotelOrders(page);
  expect(server.api.sent(INTER_HOTEL_BOOK)).toMatchObject([
    { Passengers: [{ TravelPayType: 2, CustomerName: 'LIN,ZHIYUAN/GU,NANXING', Credentials: { Type: 2 } }] },
  ]);
});

test('after a refused booking, going back skips the review page and reloads the rooms', async ({ page, server }) => {
  await chooseRoomAbroad(page, server, 'cn');
  await tap(page, '下一步');
  server.api.fail(INTER_HOTEL_BOOK, { Status: false, Message: '房价已变动' });
  await submitButton(page).click();
  await acceptWarranty(page);
  await answerAlert(page, '房价已变动');
  await page.goBack();
  await tapRoom(page);
  expect(server.api.sent('TmcApiInternationalHotelUrl-Home-Detail')).toHaveLength(2);
});

test('in English, a review page with a masked passport number comes before the form', async ({ page, server }) => {
  await openAs(page, server, 'lin', { style: 'en', path: 'search-international-hotel' });
  await searchAbroad(page);
  await tapHotelAbroad(page);
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await expect(page.locator('app-chosen-room h2')).toContainText(/E\d\*+\d\d/);
  await page.locator('app-room-show-item_en .plan button').click();
  await tap(page.locator('app-price-sheet'), dayFromNow(4));
  await expect(page.locator('app-price-sheet')).toHaveCount(0);

  await tap(page, 'Next');
  await submitButton(page).click();
  await warranty(page).getByRole('checkbox').click();
  await warranty(page).locator('ion-button').click();
  await page.locator('ion-alert').filter({ hasText: 'Checkout success' }).getByRole('button').click();
  await expectHotelOrders(page);
  await openEnglishOrder(page, allOrders(server.world)[0]);
});
