import { Page } from '@playwright/test';
import { answerAlert, expectShown, openAs, shown, tap } from './support/app';
import { pressBack, tapTwice } from './support/gestures';
import { journeyForm } from './support/international-booking';
import {
  bookFare,
  chooseRoute,
  chosenTrips,
  expectFareList,
  fareList,
  fareRows,
  openFares,
  routeRow,
  routeRows,
  tapBook,
} from './support/international-list';
import { expect, test } from './support/test';

const LIST = 'TmcApiInternationalFlightUrl-Home-Index';
const DETAIL = 'TmcApiInternationalFlightUrl-Home-Detail';
const RULES = 'TmcApiInternationalFlightUrl-Home-GetRuleInfo';

const footer = (page: Page) => fareList(page).locator('ion-footer');

async function prices(page: Page) {
  const texts = await routeRows(page).locator('.ui-offer .ui-price').allTextContents();
  return texts.map((text) => Number(text.replace(/\D/g, '')));
}

test('opening the fares retries to load the staff record of a self-booker', async ({ page, server }) => {
  const recover = server.api.fail('HrApiUrl-Staff-Get');
  await openAs(page, server, 'lin', { path: 'international-flight-list' });
  await expectFareList(page);
  recover();
  await bookFare(page);
  await tap(page, '确定');
  await expect(journeyForm(page)).toContainText('LIN/ZHIYUAN');
});

test('a traveller scrolls, sorts and filters the routes after a retry', async ({ page, server }) => {
  const recover = server.api.fail(LIST);
  await openAs(page, server, 'lin', { path: 'international-flight-list' });
  await expect(fareList(page).locator('app-load-failure')).toBeVisible();
  recover();
  await fareList(page).locator('app-load-failure ion-button').click();
  await expectFareList(page);
  await fareList(page).locator('app-paged-list-status').scrollIntoViewIfNeeded();
  await expect(routeRows(page)).toHaveCount(12);

  // If the fares stayed open, the sorted list would scroll down to them.
  await openFares(page, 8);
  await tap(footer(page), '价格');
  await expectShown(footer(page), '价格 低-高');
  await expect(fareRows(fareList(page))).toHaveCount(0);
  const sorted = await prices(page);
  expect(sorted).toEqual([...sorted].sort((one, other) => one - other));

  await tap(footer(page), '筛选');
  const sheet = page.locator('app-flight-dialog');
  await tap(sheet.getByRole('tabpanel'), '仅直达');
  await tap(sheet, '确定');
  await expect(routeRows(page)).toHaveCount(6);
  await expectShown(footer(page), '价格');
});

test('a traveller reads the stops and the fare rules, and cannot book a forbidden fare', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'international-flight-list' });
  const popover = page.locator('app-flight-transfer');
  await tap(routeRow(page, 2), '经停');
  await tap(popover, '经停');
  await expect(popover).toHaveCount(0);
  await tap(routeRow(page, 2), '经停');
  await expect(popover).toContainText('1H10M');
  await popover.locator('h2').click();
  await expect(popover).toHaveCount(0);

  await expect(await openFares(page, 3)).toHaveCount(40);
  const fares = await openFares(page, 0);
  await expect(fareRows(routeRow(page, 3))).toHaveCount(0);
  const recover = server.api.fail(RULES);
  await tap(fares.first(), '退改签|行李规定');
  await answerAlert(page, /./);
  recover();
  await tap(fares.first(), '退改签|行李规定');
  await expectShown(page, '可免费携带重量23,重量单位KG');
  await page.locator('app-refund-change-detail app-back-button').click();

  await tapBook(fares.last());
  await answerAlert(page, '违反差标政策，不可选择');
});

test('the English list shows fares only with their policy result, and disables forbidden ones', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'international-flight-list', style: 'en' });
  await expectFareList(page);
  await expect(fareRows(fareList(page))).toHaveCount(0);
  const fares = await openFares(page, 0);
  await expect(fares.last().getByRole('button', { name: /^Book .*￥\d+ out of policy, not bookable$/ })).toBeDisabled();
});

test('a double tap on a route chooses a flight for only one trip', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-international-flight' });
  await tap(page, '往返');
  await tap(page, '查询航班');
  await tapTwice(page, routeRow(page, 2).locator('.ui-offer'));
  await expect(chosenTrips(page)).toHaveCount(1);
  await openFares(page, 5);
  expect(server.api.sent(DETAIL)).toHaveLength(1);
});

test('a round trip is chosen flight by flight, and can be undone step by step', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-international-flight' });
  await tap(page, '往返');
  await tap(page, '查询航班');
  await chooseRoute(page, 0);
  await expect(fareList(page).locator('ion-title')).toContainText('香港 -- 上海');
  await bookFare(page, '09:40');
  await pressBack(page);
  await expect(chosenTrips(page)).toHaveCount(1);

  await chosenTrips(page).click();
  await expect(chosenTrips(page)).toHaveCount(0);
  await chooseRoute(page, 1);
  await openFares(page, '09:40');
  expect(server.api.sent(DETAIL)).toHaveLength(2);

  await fareList(page).locator('app-back-button').click();
  await expect(fareList(page).locator('ion-title')).toContainText('上海 -- 香港');
  await fareList(page).locator('app-back-button').click();
  await expect(shown(page, '查询航班')).toBeVisible();
  expect(server.api.sent(LIST)).toHaveLength(1);
});
