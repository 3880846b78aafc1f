import { Page } from '@playwright/test';
import { StandInServer } from '../server/stand-in-server';
import { lowestFare } from '../server/world/flights';
import { answerAlert, dayFromNow, goTo, openAs, tap } from './support/app';
import { flightsWithAllCabins } from './support/flight-choice';
import {
  bookGpFare,
  goOnToGpBooking,
  gpCabins,
  gpChosen,
  gpFares,
  gpList,
  gpRows,
  openGpFlight,
  searchGpFlights,
} from './support/flight-gp';
import { expectFlightList } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { beginChange, cardButton, openOrders, orderCard } from './support/orders';
import { expect, test } from './support/test';

const GP_LIST = 'TmcApiFlightGpUrl-Home-Index';
const CHANGE = 'TmcApiOrderUrl-Order-ExchangeInfo';
const date = dayFromNow(7);

/** Begins the change of the user's GP ticket, and opens a flight of its day. */
async function openFlightForChange(page: Page, server: StandInServer) {
  const orders = await openOrders(page, server, 'lin');
  const [order] = orders.filter(({ items }) => items[0].isGp);
  await beginChange(page, orderCard(page, order));
  await expect(gpRows(page).first()).toBeVisible();
  const [{ Date, FromCode, ToCode }] = server.api.sent(GP_LIST) as Record<string, string>[];
  const [flight] = flightsWithAllCabins(Date, FromCode, ToCode);
  await openGpFlight(page, flight);
  return { order, flight };
}

test('a GP fare is chosen without any policy request', async ({ page, server }) => {
  const [flight] = flightsWithAllCabins(date, 'BJS', 'CAN');
  await openAs(page, server, 'lin', { path: 'search-flight-gp' });
  await searchGpFlights(page, { to: '广州', date });
  await expect(gpList(page)).toContainText('政府采购机票仅支持公务卡验证');
  await openGpFlight(page, flight);
  await gpFares(page).filter({ hasText: '余票2张' }).getByText('退改签政策详情').click();
  await expect(page.locator('ion-popover')).toContainText(/退票规则.*15%.*改签规则.*10%/s);
  await page.locator('ion-popover ion-backdrop').click({ position: { x: 10, y: 10 } });
  await bookGpFare(page);

  await expect(gpChosen(page)).toContainText(`机票票价:￥${lowestFare(flight).price}`);
  await expect(gpChosen(page)).toContainText(`税费:￥${flight.tax}`);
  await goOnToGpBooking(page);
  expect(server.api.sent('TmcApiFlightUrl-Home-NewPolicy')).toEqual([]);
});

test('a GP ticket is changed from the order list', async ({ page, server }) => {
  const { order, flight } = await openFlightForChange(page, server);
  await bookGpFare(page);
  const release = server.api.hold(CHANGE);
  await tap(gpChosen(page), '确认改签');
  await answerAlert(page, '是否确认更改？');
  await expect.poll(() => server.api.sent(CHANGE)).toHaveLength(1);

  await page.goBack();
  await expect(page).toHaveURL(/#\/selected-confirm-bookinfos-gp/);
  release();
  await expect(orderCard(page, order)).toContainText('改签申请中');
  expect(server.api.sent(CHANGE)).toMatchObject([
    { OrderId: order.id, FlightNumber: flight.number, SalesPrice: String(lowestFare(flight).price) },
  ]);
});

test('after a cancelled change of a GP ticket, the flight searches are normal again', async ({ page, server }) => {
  const { order } = await openFlightForChange(page, server);
  await gpCabins(page).getByRole('button', { name: '返回' }).click();
  await expect(gpCabins(page)).toHaveCount(0);
  await gpList(page).getByRole('button', { name: '返回' }).click();
  await answerAlert(page, '是否放弃改签？', '是');
  await expect(cardButton(orderCard(page, order), '改签')).toBeVisible();

  await goTo(page, 'search-flight-gp');
  await searchGpFlights(page, { to: '广州', date });
  await openGpFlight(page, flightsWithAllCabins(date, 'BJS', 'CAN')[0]);
  await bookGpFare(page);
  await expect(gpChosen(page).locator('ion-footer')).toHaveText('下一步');

  await goTo(page, 'search-flight');
  await searchFlights(page);
  await expectFlightList(page);
  expect(server.api.sent('TmcApiFlightUrl-Home-Index')).toMatchObject([{ ToCode: 'SHA', Date: dayFromNow(1) }]);
  expect(server.api.sent(CHANGE)).toEqual([]);
});
