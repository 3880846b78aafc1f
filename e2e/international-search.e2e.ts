import { answerAlert, dayFromNow, expectShown, expectToast, goTo, openAs, tap } from './support/app';
import {
  airportPage,
  journeySearch,
  openJourneySearch,
  pickDestination,
  searchJourney,
  submitJourneySearch,
} from './support/international-search';
import { expect, test } from './support/test';

test('a search needs a city abroad, and both cities of every trip', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await openJourneySearch(page);
  await pickDestination(page, 'BJS');
  await submitJourneySearch(page);
  await expectToast(page, '出发地和目的地不可全为大陆地区');

  await tap(page, '多程(含缺口)');
  await submitJourneySearch(page);
  await answerAlert(page, '请完善第2程的到达城市');

  await tap(page, '到达城市');
  await tap(airportPage(page), '历史');
  await expect(airportPage(page).locator('.ui-picks button')).toHaveText(['北京(BJS)']);
  await tap(airportPage(page), '北京');
  await expect(journeySearch(page).locator('app-city-pair')).toHaveText([/上海.*北京/, /香港.*北京/]);
});

test('the city page shows that the airports failed to load, and offers a retry', async ({ page, server }) => {
  const recover = server.api.fail('ApiHomeUrl-Resource-InternationalAirport');
  await openAs(page, server, 'lin');
  await goTo(page, 'select-international-flight-city');
  await airportPage(page).getByRole('searchbox').fill('nrt');
  await expectShown(page, '机场数据获取失败');
  recover();
  await airportPage(page).locator('app-load-failure').getByRole('button').click();
  await expect(airportPage(page).locator('.ui-picks button')).toHaveText([/东京成田.*\(日本\).*\(NRT\)/]);
});

test('a secretary searches a round trip for a colleague in English', async ({ page, server }) => {
  await openAs(page, server, 'chen', { style: 'en' });
  await searchJourney(page, { passengers: ['苏念安'], to: 'TYO', date: dayFromNow(7), backDate: dayFromNow(12) });
  await expect(page).toHaveURL(/#\/international-flight-list_en/);
});
