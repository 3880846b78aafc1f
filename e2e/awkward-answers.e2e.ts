import { StandInServer } from '../server/stand-in-server';
import { answerAlert, dayFromNow, expectShown, openAs, openAsAgent, tap } from './support/app';
import { bookingPage, openBookingForm, submitButton } from './support/flight-booking';
import { cabinsPage, chooseFlight, flightsWithAllCabins, openCabinsOf } from './support/flight-choice';
import { allFlightRows, expectFlightList, sortFlightsBy } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { openOrders, orderCards } from './support/orders';
import { expect, test } from './support/test';

type Fields = Record<string, unknown>;

function changeList(server: StandInServer, method: string, list: string, change: (items: Fields[]) => unknown[]) {
  server.api.intercept(method, async (proceed) => {
    const answer = await proceed();
    const data = answer.Data as Record<string, Fields[]>;
    return { ...answer, Data: { ...data, [list]: change(data[list]) } };
  });
}

test('the flight list skips null entries, and shows no price for a flight without a fare', async ({ page, server }) => {
  changeList(server, 'TmcApiFlightUrl-Home-Index', 'FlightSegments', ([first, ...others]) => [
    null,
    { ...first, Cabins: null, LowestFare: null },
    ...others,
  ]);
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page, { date: dayFromNow(3) });
  await expectFlightList(page);
  await sortFlightsBy(page, '价格');
  const rows = await allFlightRows(page);
  await expect(rows).toHaveCount(150);
  await expect(rows.last()).not.toContainText('￥');
  await expect(rows.first()).toContainText(/￥[1-9]/);
});

test('a cabin without a price shows no price, and a broken logo is hidden', async ({ page, server }) => {
  changeList(server, 'TmcApiFlightUrl-Home-Detail', 'FlightFares', (fares) =>
    fares.map((fare) => (fare['Code'] === 'V' ? { ...fare, SalesPrice: null } : fare)),
  );
  changeList(server, 'TmcApiFlightUrl-Home-Detail', 'FlightSegments', ([flight]) => [
    { ...flight, AirlineSrc: 'gone.png' },
  ]);
  await page.route(/\.(png|svg)$/, (route) => route.abort());
  const date = dayFromNow(7);
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page, { date });
  await openCabinsOf(page, flightsWithAllCabins(date)[0]);
  const prices = cabinsPage(page).locator('.ui-fare__buy');
  await expect(prices.first()).toContainText(/￥[1-9]/);
  await expect(prices.filter({ hasText: /￥(?![1-9])/ })).toHaveCount(0);
  await expect(cabinsPage(page).locator('img')).toBeHidden();
});

test('an insurance without a price shows no price', async ({ page, server }) => {
  server.api.intercept('TmcApiBookUrl-Flight-Initialize', async (proceed) =>
    JSON.parse(JSON.stringify(await proceed(), (name, value) => (name === 'Price' ? null : value))),
  );
  await openAs(page, server, 'lin', { style: 'en' });
  await openBookingForm(page);
  await expect(bookingPage(page).locator('app-book-insurances ion-radio').first()).toBeVisible();
  await expect(bookingPage(page)).not.toContainText(/undefined|NaN/);
});

test('the booking page shows why its data failed to load, and offers a retry', async ({ page, server }) => {
  const method = 'TmcApiBookUrl-Flight-Initialize';
  server.api.fail(method, { Status: false, Message: '该舱位已售完' });
  await openAs(page, server, 'lin');
  await chooseFlight(page);
  await expect(bookingPage(page).getByRole('alert')).toHaveText(/^\s*请求数据出错\s*该舱位已售完\s*点击重试\s*$/);
  const recover = server.api.fail(method, { Status: true, Data: null });
  const retry = async () => {
    await tap(page, '点击重试');
    await answerAlert(page, '是否刷新');
  };
  await retry();
  await expect(bookingPage(page).getByRole('alert')).toContainText('初始化失败');
  recover();
  await retry();
  await expect(submitButton(page)).toBeEnabled();
});

test('orders are shown even if their inner lists are null', async ({ page, server }) => {
  const lists = { OrderItems: null, OrderInsurances: null, OrderPassengers: null, OrderTrainTickets: null };
  changeList(server, 'TmcApiOrderUrl-Order-List', 'Orders', ([first, second]) => [
    { ...first, ...lists },
    null,
    { ...second, OrderFlightTickets: [null, ...(second['OrderFlightTickets'] as Fields[])] },
  ]);
  await openOrders(page, server, 'lin');
  await expect(orderCards(page)).toHaveCount(2);
});

for (const [tab, method] of [
  ['首页', 'TmcApiHomeUrl-Home-GetAccountWaitingTasks'],
  ['我的', 'ApiAccountUrl-Message-GetCount'],
]) {
  test(`the ${tab} tab shows no badge if the server sends the count as the text "0"`, async ({ page, server }) => {
    let count = '3';
    server.api.intercept(method, () => ({ Status: true, Data: { Count: count, DataCount: count } }));
    const badges = page.locator('ion-badge').filter({ visible: true });
    const openTab = (name: string) => tap(page.locator('ion-tab-bar'), name);
    await openAsAgent(page, server);
    await openTab(tab);
    await expect(badges).toHaveText(['3']);

    count = '0';
    await openTab(tab === '首页' ? '我的' : '首页');
    await expect(badges.filter({ hasText: '3' })).toHaveCount(0);
    await openTab(tab);
    await expectShown(page, tab === '首页' ? '待办' : '设置');
    await expect(badges).toHaveCount(0);
  });
}

test('a malformed response shows an error message and is logged in the console', async ({
  page,
  server,
  browserErrors,
}) => {
  server.api.intercept('TmcApiFlightUrl-Home-Index', () => ({ Status: true, Data: { FlightSegments: 7 } }));
  await openAs(page, server, 'lin', { path: 'search-flight' });
  await searchFlights(page);
  await answerAlert(page, '接口调用异常');
  expect(browserErrors.splice(0)).toEqual([expect.stringContaining('TypeError')]);
});
