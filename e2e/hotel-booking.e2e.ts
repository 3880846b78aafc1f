import { StandInServer } from '../server/stand-in-server';
import { awaitsApproval, totalOf } from '../server/world/orders';
import { allOrders } from '../server/world/orders-book';
import { answerAlert, dayFromNow, expectShown, openAs, tap } from './support/app';
import {
  HOTEL_BOOK,
  acceptWarranty,
  chooseArrivalTime,
  chooseExpiry,
  chooseInRow,
  expectHotelOrders,
  hotelForm,
  hotelTotal,
  openHotelForm,
  openPlans,
  orderButton,
  submitHotelForm,
  warranty,
} from './support/hotel-booking';
import { bookPlan, hotelPage, planRows, showHotelHeader, tapRoom } from './support/hotel-detail';
import { filterHotels, loadMoreHotels, sortHotelsBy, tapHotel } from './support/hotel-list';
import { searchHotels } from './support/hotel-search';
import { openEnglishOrder, orderCard } from './support/orders';
import { addColleagues, passengerSelection } from './support/passengers';
import { expect, test } from './support/test';

const LIST = 'TmcApiHotelUrl-Home-List';
const DETAIL = 'TmcApiHotelUrl-Home-Detail';
const BEING_BOOKED = '您的订单正在预订';

const newestOrder = (server: StandInServer) => allOrders(server.world)[0];

test('a self-booker books a hotel for the nights and the total that were shown', async ({ page, server }) => {
  const [checkIn, checkOut] = [dayFromNow(7), dayFromNow(10)];
  await openAs(page, server, 'lin');
  await page.getByRole('button', { name: '酒店', exact: true }).click();

  await test.step('the filters of one search do not outlast it', async () => {
    await searchHotels(page, { city: '杭州', stay: [checkIn, checkOut] });
    await loadMoreHotels(page);
    await sortHotelsBy(page, '低价优先');
    await filterHotels(page, '星级/价格', '四星');
    await expect.poll(() => server.api.sent(LIST).at(-1)).toMatchObject({ Orderby: 'PriceAsc', Categories: ['4'] });
    await page.goBack();
    await searchHotels(page, { city: '上海' });
    await expect.poll(() => server.api.sent(LIST).at(-1)).toMatchObject({ CityCode: '3101', PageIndex: 0 });
    expect(JSON.stringify(server.api.sent(LIST).at(-1))).not.toMatch(/PriceAsc|"Categories":\[/);
  });

  await tapHotel(page, '云栖江畔酒店');
  await tapRoom(page);
  for (const color of ['success', 'warning', 'danger'])
    await expect(planRows(page).locator(`app-policy-button .ion-color-${color}`).first()).toBeVisible();
  await bookPlan(page, '商旅优选');

  await orderButton(page).click();
  await answerAlert(page, /林知远 【.*\*.*】 请选择到店信息 信息不能为空/);
  await chooseArrivalTime(page, '18:00');
  const total = await hotelTotal(page).innerText();
  expect(total).toMatch(/^￥\d+(\.\d)?$/);

  await orderButton(page).click();
  await tap(warranty(page), '确定');
  await expect(warranty(page)).toBeVisible();
  expect(server.api.sent(HOTEL_BOOK)).toEqual([]);
  await acceptWarranty(page);
  await answerAlert(page, BEING_BOOKED);
  await expectHotelOrders(page);

  const order = newestOrder(server);
  await expect(orderCard(page, order)).toContainText('上海云栖江畔酒店');
  expect(`￥${totalOf(order)}`).toBe(total);
  expect(order.items).toMatchObject([{ journey: { start: `${checkIn}T14:00:00`, end: `${checkOut}T12:00:00` } }]);
  expect(server.api.sent(HOTEL_BOOK)).toMatchObject([{ Passengers: [{ CheckinTime: `${checkIn} 18:00` }] }]);
});

test("a supplier's plan that is picked before a guest is added is the one that is booked", async ({ page, server }) => {
  await openPlans(page, server, 'zhou');
  await answerAlert(page, '请先添加旅客');
  await passengerSelection(page).locator('app-back-button').click();
  await expect(passengerSelection(page)).toHaveCount(0);
  await showHotelHeader(page);
  await hotelPage(page).getByRole('button', { name: /差标/ }).click();
  await tap(page.locator('ion-popover'), '不过滤差标');
  await page.locator('ion-popover ion-button').click();
  await bookPlan(page, '到店付');
  await answerAlert(page, '请先添加房客');
  await addColleagues(page, ['林知远']);
  await chooseArrivalTime(page, '18:00');
  await expect(hotelTotal(page)).toHaveText('￥8.2');
  await submitHotelForm(page);
  await expectHotelOrders(page);
  expect(server.api.sent(HOTEL_BOOK)).toMatchObject([{ Passengers: [{ RoomPlan: { Id: '0', Name: '到店付' } }] }]);
  expect(newestOrder(server).items[0].traveller.name).toBe('林知远');
});

test('a refused booking can be sent again, and double taps book only once', async ({ page, server }) => {
  await openHotelForm(page, server);
  await chooseArrivalTime(page, '18:00');
  const undo = server.api.fail(HOTEL_BOOK, { Status: false, Message: '酒店系统繁忙' });
  await submitHotelForm(page);
  await answerAlert(page, '酒店系统繁忙');
  undo();

  const tapTwice = (button: HTMLElement) => [button.click(), button.click()];
  await expect(orderButton(page)).toBeEnabled();
  await hotelForm(page).locator('.ui-pay ion-button').evaluate(tapTwice);
  await warranty(page).getByRole('checkbox').click();
  await warranty(page).locator('ion-button').evaluate(tapTwice);
  await answerAlert(page, BEING_BOOKED);
  await expectHotelOrders(page);
  expect(server.api.sent(HOTEL_BOOK)).toHaveLength(2);
});

test('after a room is refused for a new price, going back offers it at that price', async ({ page, server }) => {
  const priceRises = server.api.intercept(DETAIL, async (proceed) =>
    JSON.parse(JSON.stringify(await proceed()), (name, value) => (name === 'TotalAmount' ? value - 100 : value)),
  );
  await openPlans(page, server, 'lin');
  await bookPlan(page, '标准价');
  await expectShown(page, /房价已变化/);
  priceRises();
  await page.goBack();
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await expect(orderButton(page)).toBeEnabled();
});

test('a booking without a response is found in the order list', async ({ page, server }) => {
  await openHotelForm(page, server);
  await chooseArrivalTime(page, '18:00');
  server.api.intercept(HOTEL_BOOK, async (proceed) => {
    await proceed();
    return 'http-error' as const;
  });
  await submitHotelForm(page);
  await answerAlert(page, BEING_BOOKED);
  await expectHotelOrders(page);
  await expect(orderCard(page, newestOrder(server))).toContainText('北京云栖江畔酒店');
  expect(server.api.sent(HOTEL_BOOK)).toHaveLength(1);
});

test('with "随心住", the guest pays the amount above his limit and needs no reason', async ({ page, server }) => {
  await openPlans(page, server, 'lin');
  await planRows(page).filter({ hasText: '行政礼遇' }).locator('ion-button', { hasText: '随心住' }).click();
  await chooseArrivalTime(page, '18:00');
  await expect(hotelForm(page).locator('.ui-pay')).toContainText('公司支付￥600');
  await submitHotelForm(page);
  await answerAlert(page, BEING_BOOKED);
  await expectHotelOrders(page);
  const [{ price, stay }] = newestOrder(server).items;
  expect(stay?.ownShare).toBe(price - 600);
});

test('a late arrival needs a credit card, whose number is not stored on the device', async ({ page, server }) => {
  const CARD = '4111111111111111';
  await openHotelForm(page, server, '到店付');
  await chooseArrivalTime(page, '21:00');
  await orderButton(page).click();
  await answerAlert(page, '未选择信用卡的类型必填');
  await chooseInRow(page, '信用卡', 'VISA');
  await chooseExpiry(page, new Date().getFullYear() + 1, 3);
  const typed = { 信用卡卡号: CARD, 信用卡预留手机号: '13800000000', CVV: '737', 持卡人证件号码: '110101' };
  for (const [hint, text] of Object.entries(typed))
    await hotelForm(page).locator(`input[placeholder="${hint}"]`).fill(text);

  await orderButton(page).click();
  await tap(warranty(page), '岚途商旅快捷支付及信用卡担保协议');
  await expectShown(page, '担保协议');
  await page.locator('app-guarantee-agreement app-back-button').click();
  await acceptWarranty(page);
  await answerAlert(page, BEING_BOOKED);
  await expectHotelOrders(page);
  expect(server.api.sent(HOTEL_BOOK)).toMatchObject([{ Passengers: [{ OrderCard: { Number: CARD } }] }]);
  expect(JSON.stringify(await page.context().storageState({ indexedDB: true }))).not.toContain(CARD);
});

test('a room over policy that is paid personally must be paid after its approval', async ({ page, server }) => {
  await openHotelForm(page, server, '行政礼遇');
  await chooseArrivalTime(page, '18:00');
  await orderButton(page).click();
  await answerAlert(page, '超标原因 信息不能为空');
  await hotelForm(page).locator('[illegalreasonsid] input').fill('会场就在酒店');
  await hotelForm(page).getByRole('radio', { name: '个付' }).click();
  await submitHotelForm(page);
  await expectShown(page, '正在预订中，请稍候');
  await expect(page.locator('ion-alert')).toBeVisible({ timeout: 15_000 });
  await answerAlert(page, '您的订单需要审批');
  await expectHotelOrders(page);
  expect(awaitsApproval(newestOrder(server), server.world.now().getTime())).toBe(true);
});

test('in English, a review page comes before the form and shows the price of each night', async ({ page, server }) => {
  await openPlans(page, server, 'lin', { style: 'en' });
  await bookPlan(page, '标准价');
  await expect(page).toHaveURL(/#\/hotel-room-bookedinfos_en/);
  await page.locator('app-room-show-item_en .plan button').click();
  await tap(page.locator('app-price-sheet'), dayFromNow(0));
  await expect(page.locator('app-price-sheet')).toHaveCount(0);

  await tap(page, 'Next');
  await orderButton(page).click();
  await answerAlert(page, 'Arrival time Information cannot be empty');
  await chooseArrivalTime(page, '18:00');
  await submitHotelForm(page);
  await page.locator('ion-alert').getByRole('button').click();
  await expectHotelOrders(page);
  expect(server.api.sent(HOTEL_BOOK)).toMatchObject([{ Passengers: [{ IllegalReason: '' }] }]);
  await openEnglishOrder(page, newestOrder(server));
});
