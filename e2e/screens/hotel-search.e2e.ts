import { dayFromNow, openAs, tap } from '../support/app';
import { destination, fillHotelSearch, searchButton } from '../support/hotel-search';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the hotel search is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'zhou', { path: 'search-hotel' });
      await fillHotelSearch(page, { stay: [dayFromNow(1), dayFromNow(16)] });
    },
    abroad: async (page) => {
      await tap(page, '国际*港澳台');
      await expect(destination(page)).toContainText('奥兰多');
    },
    overStay: async (page) => {
      await tap(page, '国内');
      await searchButton(page).click();
      await expect(page.locator('app-over-hotel a')).toBeVisible();
    },
    keyword: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'hotel-searchtext' });
      await expect(page.locator('.ui-picks')).toBeVisible();
    },
    english: async (page, server) => {
      await openAs(page, server, 'lin', { path: 'search-hotel', style: 'en' });
      await fillHotelSearch(page, {});
    },
    cities: async (page) => {
      await destination(page).click();
      await expect(page.locator('.ui-picks')).toBeVisible();
    },
  }),
);
