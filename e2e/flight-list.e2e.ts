import { Page } from '@playwright/test';
import { answerAlert, expectShown, openAs, tap } from './support/app';
import {
  changeFlightDay,
  expectFlightList,
  filterFlights,
  flightList,
  flightRows,
  sortFlightsBy,
} from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { expect, test } from './support/test';

const LIST = 'TmcApiFlightUrl-Home-Index';

async function prices(page: Page) {
  const texts = await flightRows(page).locator('.ui-price').allTextContents();
  return texts.map((text) => Number(text.slice(1)));
}

test.beforeEach(({ page, server }) => openAs(page, server, 'lin', { path: 'search-flight' }));

test('a traveller sorts and filters the flights, and keeps his filter on another day', async ({ page, server }) => {
  await searchFlights(page);
  await expect(flightRows(page)).toHaveCount(150);

  const rising = (await prices(page)).sort((one, other) => one - other);
  await sortFlightsBy(page, '价格');
  await expect.poll(() => prices(page)).toEqual(rising);
  await sortFlightsBy(page, '从低到高');
  await expect.poll(() => prices(page)).toEqual([...rising].reverse());

  const otherAirlines = flightRows(page).filter({ hasNotText: '云岭航空' });
  await filterFlights(page, '航空公司', '云岭航空');
  await expect(otherAirlines).toHaveCount(0);
  await expectFlightList(page);
  expect(server.api.sent(LIST)).toHaveLength(1);

  const nextDay = (await flightList(page).locator('.is-on + [data-date]').getAttribute('data-date')) ?? '';
  await changeFlightDay(page, nextDay);
  await expect.poll(() => server.api.sent(LIST)[1]?.['Date']).toBe(nextDay);
  await expectFlightList(page);
  await expect(otherAirlines).toHaveCount(0);

  await filterFlights(page, '航空公司', '不限');
  await expect(flightRows(page)).toHaveCount(150);
});

test('a list that could not be fetched offers to try again', async ({ page, server }) => {
  const mend = server.api.fail(LIST);
  await searchFlights(page);
  await answerAlert(page, /./);
  await expectShown(page, '航班列表获取失败');
  mend();
  await tap(page, '点击重试');
  await expectFlightList(page);
});
