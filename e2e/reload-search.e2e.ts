import { Page } from '@playwright/test';
import { answerAlert, dayFromNow, goTo, openAs, tap } from './support/app';
import { changeDay, pickDays } from './support/calendar';
import { cityButtons, cityPicker, pickCity } from './support/flight-search';
import { destination, fillHotelSearch, stayDates } from './support/hotel-search';
import { chooseInPanel, pickEntry } from './support/international-hotel-search';
import { bookFare, chooseRoute, chosenTrips, expectFareList, routeRow, tapRow } from './support/international-list';
import { journeySummary, pickDestination, searchJourney } from './support/international-search';
import { addColleagues } from './support/passengers';
import { expect, test } from './support/test';
import { fillTrainSearch } from './support/train-search';

const [day, laterDay] = [dayFromNow(10), dayFromNow(12)];

const days = (page: Page) => page.locator('app-search-day-comp, app-search-day-dy-comp').filter({ visible: true });
const swapCities = (page: Page) => page.locator('.swap, .ui-swap').filter({ visible: true }).last().click();

async function fillFlightSearch(page: Page) {
  await cityButtons(page).last().click();
  await cityPicker(page).getByRole('searchbox').fill('pvg');
  await pickCity(page, '上海浦东机场');
  await swapCities(page);
  await changeDay(days(page).first(), day);
}

/** No form has sent the values that `fill` enters. So after a reload, they can't come from the last search on the device. */
const searches = [
  {
    name: 'flights',
    path: 'search-flight',
    method: 'TmcApiFlightUrl-Home-Index',
    fill: fillFlightSearch,
    fields: { Date: day, FromCode: 'PVG', ToCode: 'BJS', FromAsAirport: true, ToAsAirport: false },
    changeList: swapCities,
  },
  {
    name: 'GP flights',
    path: 'search-flight-gp',
    method: 'TmcApiFlightGpUrl-Home-Index',
    fill: fillFlightSearch,
    fields: { Date: day, FromCode: 'PVG', ToCode: 'BJS', FromAsAirport: true, ToAsAirport: false },
    changeList: swapCities,
  },
  {
    name: 'trains',
    path: 'search-train',
    method: 'TmcApiTrainUrl-Home-Search',
    fill: (page: Page) => fillTrainSearch(page, { from: '杭州东', date: day }),
    fields: { Date: day, FromStation: 'HGH', ToStation: 'SHH' },
    changeList: swapCities,
  },
  {
    name: 'hotels',
    path: 'search-hotel',
    method: 'TmcApiHotelUrl-Home-List',
    fill: (page: Page) => fillHotelSearch(page, { city: '杭州', stay: [day, laterDay] }),
    fields: { BeginDate: day, EndDate: laterDay, CityName: '杭州' },
  },
  {
    name: 'hotels abroad',
    path: 'search-hotel',
    method: 'TmcApiInternationalHotelUrl-Home-List',
    fill: async (page: Page) => {
      await tap(page, '国际*港澳台');
      await destination(page).click();
      await pickEntry(page, '曼谷');
      await stayDates(page).first().click();
      await pickDays(page, day, laterDay);
    },
    fields: { BeginDate: day, EndDate: laterDay, CityCode: expect.stringMatching(/^TH/) },
    changeList: (page: Page) => chooseInPanel(page, '推荐排序', '低价优先'),
  },
  {
    name: 'flights abroad',
    path: 'search-international-flight',
    method: 'TmcApiInternationalFlightUrl-Home-Index',
    fill: async (page: Page) => {
      await tap(page, /^\s*往返\s*$/);
      await pickDestination(page, 'TYO');
      await changeDay(days(page).last(), laterDay);
      await changeDay(days(page).first(), day);
    },
    fields: { Date: `${day},${laterDay}`, ToAirport: 'TYO', VoyageType: 2 },
  },
  {
    name: 'the status of flights',
    path: 'search-flight-dynamic',
    method: 'TmcApiFlightDynamicUrl-Home-Search',
    fill: async (page: Page) => {
      await tap(page, '按起降地');
      await swapCities(page);
      await days(page).click();
      await pickDays(page, day);
    },
    fields: { Date: day, FromAirport: 'PVG', ToAirport: 'PEK' },
  },
];

for (const { name, path, method, fill, fields, changeList } of searches) {
  test(`a reload keeps the search for ${name}, both on its form and on its list`, async ({ page, server }) => {
    const asked = () => server.api.sent(method);
    const search = () => page.getByRole('button', { name: /^查\s*询(航班|酒店)?$/ }).click();
    await openAs(page, server, 'lin', { path });
    await fill(page);
    await page.reload();
    await search();
    await expect.poll(asked).toMatchObject([fields]);

    await changeList?.(page);
    const count = changeList ? 2 : 1;
    await expect.poll(asked).toHaveLength(count);
    await page.reload();
    await expect.poll(asked).toHaveLength(count + 1);
    // The form starts with the last search. The home tab beneath the list must not replace its city with the device's.
    await page.goBack();
    await expect(page).toHaveURL(/#\/tabs/);
    await goTo(page, path);
    await search();
    await expect.poll(asked).toHaveLength(count + 2);
    const last = asked()[count - 1];
    expect(asked().slice(count)).toEqual([last, last]);
  });
}

test('a reload keeps the changes to a trip from the URL, and opening the URL again resets them', async ({
  page,
  server,
}) => {
  const trip = `search-train?FromCityCode=4403&ToCityCode=3101&StartDate=${day}`;
  await openAs(page, server, 'lin');
  await goTo(page, trip);
  await expect(cityButtons(page)).toHaveText(['深圳', '', '上海']);
  await swapCities(page);
  await page.reload();
  await expect(cityButtons(page)).toHaveText(['上海', '', '深圳']);
  await page.goBack();
  await goTo(page, trip);
  await expect(cityButtons(page)).toHaveText(['深圳', '', '上海']);
});

test('after a reload between two flights of a round trip, the first flight is chosen again', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin');
  await searchJourney(page, { isRoundTrip: true });
  const expectFirstTrip = async () => {
    await expect(routeRow(page)).toBeVisible();
    await expect(chosenTrips(page)).toHaveCount(0);
  };
  await chooseRoute(page);
  await page.reload();
  await expectFirstTrip();
  await chooseRoute(page);
  await bookFare(page);
  await page.reload();
  await expectFirstTrip();
});

test('after a reload, the international list asks for the passengers again before a booking', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'zhou');
  await searchJourney(page, { passengers: ['林知远'] });
  await expectFareList(page);
  await page.reload();
  await tapRow(routeRow(page));
  await answerAlert(page, '请添加乘客');
  await addColleagues(page, ['林知远'], { document: '护照' });
  await bookFare(page);
  await expect(journeySummary(page)).toContainText('LIN/ZHIYUAN');
});
