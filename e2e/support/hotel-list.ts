import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { goTo, openAs } from './app';

export const hotelList = (page: Page) => page.locator('app-hotel-list, app-hotel-list-df');

export const hotelRows = (page: Page) => hotelList(page).locator('app-hotel-list-item');

export const hotelPanel = (page: Page) => page.locator('app-drop-panel');

export const queryTab = (page: Page, tab: string) =>
  page.locator('app-hotel-query').getByRole('button', { name: tab, exact: true });

export const expectHotelList = (page: Page) => expect(hotelRows(page).first()).toBeVisible();

export async function loadMoreHotels(page: Page) {
  await expectHotelList(page);
  const before = await hotelRows(page).count();
  await hotelList(page).locator('app-paged-list-status').scrollIntoViewIfNeeded();
  await expect.poll(() => hotelRows(page).count()).toBeGreaterThan(before);
}

/** Taps choices and side tabs of the open panel, one after the other. */
export async function tapInPanel(page: Page, ...choices: string[]) {
  for (const choice of choices) await hotelPanel(page).getByText(choice, { exact: true }).first().click();
}

export async function sortHotelsBy(page: Page, order: string) {
  await page.locator('app-query-tab button').first().click();
  await tapInPanel(page, order);
  await expect(hotelPanel(page)).toHaveCount(0);
}

/** Opens the panel of a tab, taps the choices and confirms. */
export async function filterHotels(page: Page, tab: string, ...choices: string[]) {
  await queryTab(page, tab).click();
  await tapInPanel(page, ...choices);
  await page.locator('app-panel-buttons ion-button').last().click();
  await expect(hotelPanel(page)).toHaveCount(0);
}

/** Opens the hotel of that name, or the first. */
export async function tapHotel(page: Page, name?: string) {
  await hotelRows(page).filter({ hasText: name }).first().click();
  await expect(page).toHaveURL(/#\/hotel-detail/);
}

/** Starts the app and opens the list of the city that the device is in. */
export async function openHotelList(page: Page, server: StandInServer, style = 'df') {
  await openAs(page, server, 'lin', { style });
  // Only the home tab locates the device. Before that, the list would open with the default city.
  await expect.poll(() => server.api.sent('TmcApiHotelUrl-Condition-Gets')).not.toHaveLength(0);
  await goTo(page, 'hotel-list');
  await expect(hotelRows(page).first()).toContainText('上海');
}
