import { Page } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { openAs, tap } from '../support/app';
import { findColleague, passengerButton, passengerSelection } from '../support/passengers';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

async function openSelection(page: Page, server: StandInServer) {
  await openAs(page, server, 'chen', { path: 'search-flight' });
  await passengerButton(page).click();
}

test(
  'the choice of passengers is accessible',
  checkScreens({
    colleagues: async (page, server) => {
      await openSelection(page, server);
      await expect(passengerSelection(page).getByRole('button', { name: '林知远' })).toBeVisible();
    },
    documents: async (page) => {
      await findColleague(page, '林知远');
      await expect(passengerSelection(page).getByRole('radio').first()).toBeVisible();
    },
    outsider: async (page, server) => {
      await openSelection(page, server);
      await tap(passengerSelection(page), '非白名单');
      await expect(page.locator('input[name=Surname]')).toBeVisible();
    },
  }),
);
