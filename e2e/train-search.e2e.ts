import { dayFromNow, expectShown, goTo, openAs, tap } from './support/app';
import { cityButtons } from './support/flight-search';
import { tapTwice } from './support/gestures';
import { expect, test } from './support/test';
import { fillTrainSearch, searchTrains, stationPicker, stationRows, travelDay } from './support/train-search';

test('a traveller picks a station and a day, and the form remembers both after a restart', async ({ page, server }) => {
  const date = dayFromNow(3);
  await openAs(page, server, 'lin', { path: 'search-train' });
  await expect(cityButtons(page)).toHaveText(['北京', '', '上海']);
  await searchTrains(page, { to: '杭州东', date });

  await page.goto('about:blank');
  await openAs(page, server, 'lin', { path: 'search-train' });
  await expect(cityButtons(page)).toHaveText(['北京', '', '杭州东']);
  await expect(travelDay(page)).toContainText(date);

  await cityButtons(page).first().click();
  await expect(stationRows(page)).toHaveCount(30);
  await stationRows(page).last().scrollIntoViewIfNeeded();
  await expect(stationRows(page)).toHaveCount(60);
  await tap(page, '历史');
  await expect(stationRows(page)).toHaveText([/杭州东/]);
  await tapTwice(page, stationRows(page));
  await expect(stationPicker(page)).toHaveCount(0);
  await expect(cityButtons(page).first()).toHaveText('杭州东');
  await expect(page).toHaveURL(/#\/search-train_df/);
});

test('the trip of a travel application is filled in only once, so that the traveller can change it', async ({
  page,
  server,
}) => {
  const date = dayFromNow(5);
  await openAs(page, server, 'lin');
  await goTo(page, `search-train_df?FromCityCode=4401&ToCityCode=4403&StartDate=${date.replaceAll('-', '.')}`);
  await expect(cityButtons(page)).toHaveText(['广州', '', '深圳']);
  await fillTrainSearch(page, { to: '深圳北' });
  await expect(cityButtons(page)).toHaveText(['广州', '', '深圳北']);
  await expect(travelDay(page)).toContainText(date);
});

test('a station list that fails to load offers a retry', async ({ page, server }) => {
  const recover = server.api.fail('ApiHomeUrl-Resource-TrainStation');
  await openAs(page, server, 'lin', { path: 'search-train' });
  await fillTrainSearch(page);
  await cityButtons(page).last().click();
  await expectShown(page, '车站列表加载失败');
  recover();
  await page.getByRole('alert').getByRole('button').click();
  await expect(stationRows(page).first()).toContainText('北京');
});
