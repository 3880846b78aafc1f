import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { goTo, openAs, tap } from './app';
import { destination, searchButton } from './hotel-search';

export const INTER_LIST = 'TmcApiInternationalHotelUrl-Home-List';

export const interHotelRows = (page: Page) => page.locator('app-inter-hotel-list-item');

export const picker = (page: Page) => page.locator('app-search-bar-frame');

export const picks = (page: Page) => picker(page).locator('.ui-picks button');

/** Starts the app and opens the tab for hotels abroad, in the default style. */
export async function openSearchAbroad(page: Page, server: StandInServer) {
  await openAs(page, server, 'lin');
  await expect(page).toHaveURL(/#\/tabs/);
  await goTo(page, 'search-hotel');
  await expect(async () => {
    await tap(page, '国际*港澳台');
    await expect(destination(page)).toContainText('奥兰多', { timeout: 1000 });
  }).toPass();
}

/** Takes the entry of that name on the open picker, or the first. */
export async function pickEntry(page: Page, name?: string) {
  await picks(page).filter({ hasText: name }).first().click();
  await expect(picker(page)).toHaveCount(0);
}

export async function searchAbroad(page: Page) {
  await searchButton(page).click();
  await expect(interHotelRows(page).first()).toBeVisible();
}

/** Opens the panel of a tab and taps in it; the last tap closes it. */
export async function chooseInPanel(page: Page, tab: string, ...choices: string[]) {
  await tap(page, tab);
  for (const choice of choices) await tap(page.locator('app-drop-panel'), choice);
  await expect(page.locator('app-drop-panel')).toHaveCount(0);
}
