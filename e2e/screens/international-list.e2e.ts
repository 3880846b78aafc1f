import { expectShown, openAs, tap } from '../support/app';
import { openFares, routeRow } from '../support/international-list';
import { checkScreens } from '../support/screens';
import { test } from '../support/test';

test(
  'the international flight list is accessible',
  checkScreens({
    'list with open fares': async (page, server) => {
      await openAs(page, server, 'lin', { path: 'international-flight-list' });
      await openFares(page);
    },
    rules: async (page) => {
      await tap(routeRow(page), '退改签|行李规定');
      await expectShown(page, '退改签详情');
    },
    flights: async (page) => {
      await page.locator('app-refund-change-detail app-back-button').click();
      await tap(routeRow(page, 2), '经停');
      await expectShown(page.locator('ion-popover'), '经停');
    },
  }),
);
