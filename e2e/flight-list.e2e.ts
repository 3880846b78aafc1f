import { Page } from '@playwright/test';
import { answerAlert, dayFromNow, expectShown, openAs, tap } from './support/app';
import {
  allFlightRows,
  changeFlightDay,
  expectFlightList,
  filterFlights,
  flightList,
  flightRows,
  sortFlightsBy,
} from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { pullToRefresh } from './support/gestures';
import { expect, test } from './support/test';

const LIST = 'TmcApiFlightUrl-Home-Index';
const date = dayFromNow(3);

const flightCount = async (page: Page) => (await allFlightRows(page)).count();

async function prices(page: Page) {
  const texts = await (await allFlightRows(page)).locator('.ui-price').allTextContents();
  return texts.map((text) => Number(text.slice(1)));
}

test.beforeEach(({ page, server }) => openAs(page, server, 'lin', { path: 'search-flight' }));

test('a traveller sorts and filters the flights, and keeps his filter on another day', async ({ page, server }) => {
  await searchFlights(page, { date });
  await expect.poll(() => flightCount(page)).toBe(150);

  const rising = (await prices(page)).sort((one, other) => one - other);
  await sortFlightsBy(page, '价格');
  await expect.poll(() => prices(page)).toEqual(rising);
  await sortFlightsBy(page, '从低到高');
  await expect.poll(() => prices(page)).toEqual([...rising].reverse());

  const otherAirlines = flightRows(page).filter({ hasNotText: '云岭航空' });
  await filterFlights(page, '航空公司', '云岭航空');
  await allFlightRows(page);
  await expect(otherAirlines).toHaveCount(0);
  await expectFlightList(page);
  expect(server.api.sent(LIST)).toHaveLength(1);

  const nextDay = (await flightList(page).locator('.is-on + [data-date]').getAttribute('data-date')) ?? '';
  await changeFlightDay(page, nextDay);
  await expect.poll(() => server.api.sent(LIST)[1]?.['Date']).toBe(nextDay);
  await expectFlightList(page);
  await allFlightRows(page);
  await expect(otherAirlines).toHaveCount(0);

  await filterFlights(page, '航空公司', '不限');
  await expect.poll(() => flightCount(page)).toBe(150);
});

test('pull-to-refresh reloads the list and clears the filter', async ({ page, server }) => {
  await searchFlights(page, { date });
  await expectFlightList(page);
  await filterFlights(page, '起飞时段', '06:00-09:00');
  expect(await flightCount(page)).toBeLessThan(150);
  await sortFlightsBy(page, '时间');
  await pullToRefresh(page);
  await expect.poll(() => flightCount(page)).toBe(150);
  expect(server.api.sent(LIST)).toHaveLength(2);
});

test('on the narrowest phone the duration stays on one line between the times', async ({ page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  await searchFlights(page);
  const duration = flightRows(page).first().getByText(/小时/);
  expect((await duration.boundingBox())?.height).toBeLessThan(24);
});

test('a flight list that fails to load offers a retry', async ({ page, server }) => {
  const recover = server.api.fail(LIST);
  await searchFlights(page);
  await answerAlert(page, /./);
  await expectShown(page, '航班列表获取失败');
  recover();
  await tap(page, '点击重试');
  await expectFlightList(page);
});

test('a tap outside the English filter closes it and does not reach the list', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'search-flight', style: 'en' });
  await searchFlights(page);
  await expectFlightList(page);
  await filterFlights(page, 'Take off Time', '09:00-12:00');
  expect(await flightCount(page)).toBeLessThan(150);

  await tap(flightList(page), 'Filter');
  await page.locator('.ui-sheet ion-backdrop').click({ position: { x: 195, y: 200 } });
  await expect(page.locator('app-fly-filter')).toHaveCount(0);
  await expect(page).toHaveURL(/flight-list_en/);
});
