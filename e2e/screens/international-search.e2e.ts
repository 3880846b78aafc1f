import { openAs, tap } from '../support/app';
import { bookFare, expectFareList, fareList } from '../support/international-list';
import {
  airportPage,
  journeyFilter,
  journeySummary,
  openJourneySearch,
  submitJourneySearch,
} from '../support/international-search';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the search for an international flight is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'lin');
      await openJourneySearch(page);
    },
    cities: async (page) => {
      await tap(page, '香港');
      await expect(airportPage(page).locator('.ui-picks')).toBeVisible();
    },
    filter: async (page) => {
      await tap(airportPage(page), '东京');
      await submitJourneySearch(page);
      await expectFareList(page);
      await tap(fareList(page), /^\s*筛选\s*$/);
      await journeyFilter(page).getByRole('tab', { name: '起飞时段' }).click();
    },
    summary: async (page) => {
      await tap(journeyFilter(page), '取消');
      await bookFare(page);
      await expect(journeySummary(page).locator('.way')).toBeVisible();
    },
  }),
);
