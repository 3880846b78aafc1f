import { openAs } from '../support/app';
import { cityButtons } from '../support/flight-search';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';
import { fillTrainSearch, stationRows } from '../support/train-search';

test(
  'the train search is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'zhou', { path: 'search-train' });
      await fillTrainSearch(page);
    },
    stations: async (page) => {
      await cityButtons(page).last().click();
      await expect(stationRows(page).first()).toBeVisible();
    },
  }),
);
