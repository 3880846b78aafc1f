import { expectShown, goTo, openAs, tap } from '../support/app';
import { destination } from '../support/hotel-search';
import { interHotelRows, pickEntry, picks, searchAbroad } from '../support/international-hotel-search';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the search for a hotel abroad is accessible',
  checkScreens({
    search: async (page, server) => {
      await openAs(page, server, 'lin');
      await expect(page).toHaveURL(/#\/tabs/);
      await goTo(page, 'search-international-hotel');
      await expectShown(page, '差旅标准');
    },
    destinations: async (page) => {
      await destination(page).click();
      await expect(picks(page).first()).toBeVisible();
    },
    guests: async (page) => {
      await pickEntry(page);
      await tap(page, '入住人数');
      await tap(page, '添加儿童');
      await expect(page.locator('ion-toast')).toHaveCount(1);
      await expect(page.locator('ion-toast')).toHaveCount(0);
    },
    list: async (page) => {
      await tap(page, '确定');
      await searchAbroad(page);
      await expect(interHotelRows(page).first()).toContainText('起');
    },
  }),
);
