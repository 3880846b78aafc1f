import { Page, expect } from '@playwright/test';
import { Flight } from '../../server/world/flights';
import { dayFromNow, goTo, tap } from './app';
import { flightsWithAllCabins } from './flight-choice';
import { fillFlightSearch } from './flight-search';

const visible = (page: Page, selector: string) => page.locator(selector).filter({ visible: true });

export const gpList = (page: Page) => visible(page, 'app-flight-gp-list');
export const gpRows = (page: Page) => gpList(page).locator('.flights > [role="button"]');
export const gpCabins = (page: Page) => visible(page, 'app-flight-gp-item-cabins');
export const gpFares = (page: Page) => gpCabins(page).locator('app-fare-row');
export const gpChosen = (page: Page) => visible(page, 'app-selected-confirm-bookinfos-gp');

/** Fills the open GP search page in and waits for the list. */
export async function searchGpFlights(page: Page, search: { from?: string; to?: string; date?: string } = {}) {
  await fillFlightSearch(page, search);
  await page.getByRole('button', { name: /^(查询航班|Search)$/ }).click();
  await expect(gpRows(page).first()).toBeVisible();
}

export async function openGpFlight(page: Page, { takeoff, number }: Flight) {
  // The rows of its code shares contain this number, too.
  const hasText = new RegExp(`${takeoff.slice(11, 16)}.*${number}`, 's');
  await gpRows(page).filter({ hasText }).first().click();
  await expect(gpFares(page).first()).toBeVisible();
}

/** Takes the cheapest fare. */
export async function bookGpFare(page: Page) {
  await gpFares(page).first().locator('app-policy-button ion-button').click();
  await expect(gpChosen(page).locator('app-fly-list-item')).toBeVisible();
}

export async function goOnToGpBooking(page: Page) {
  await tap(gpChosen(page), /^\s*(下一步|Next)\s*$/);
  await expect(page).toHaveURL(/#\/flight-gp-bookinfos/);
}

/** Goes from a started app to the GP booking page, 北京 to 上海. */
export async function chooseGpFlight(page: Page) {
  const date = dayFromNow(7);
  const [flight] = flightsWithAllCabins(date);
  if (!page.url().includes('#/search-flight-gp')) await goTo(page, 'search-flight-gp');
  await searchGpFlights(page, { date });
  await openGpFlight(page, flight);
  await bookGpFare(page);
  await goOnToGpBooking(page);
}
