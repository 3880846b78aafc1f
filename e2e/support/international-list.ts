import { Locator, Page, expect } from '@playwright/test';

export const fareList = (page: Page) => page.locator('app-flight-list').filter({ visible: true });

/** The routes drawn so far, each with its fares. */
export const routeRows = (page: Page) => fareList(page).locator('.routes > *');

export const fareRows = (within: Locator) => within.locator('.ui-fare');

/** The header's rows for the trips that have a route. */
export const chosenTrips = (page: Page) => fareList(page).locator('.chosen');

export const expectFareList = (page: Page) => expect(routeRows(page).first()).toBeVisible();

/** A route by its place in the list, or by a text in its row such as a flight number. */
export const routeRow = (page: Page, route: number | string | RegExp = 0) =>
  typeof route === 'number' ? routeRows(page).nth(route) : routeRows(page).filter({ hasText: route }).first();

export const tapRow = (row: Locator) => row.locator('.ui-offer').click({ position: { x: 8, y: 8 } });

/** Chooses a route of any trip but the last. */
export async function chooseRoute(page: Page, route?: number | string | RegExp) {
  await expectFareList(page);
  const before = await chosenTrips(page).count();
  await tapRow(routeRow(page, route));
  await expect(chosenTrips(page)).toHaveCount(before + 1);
  await expectFareList(page);
}

/** Opens a route of the last trip, and returns its fares. */
export async function openFares(page: Page, route?: number | string | RegExp): Promise<Locator> {
  const row = routeRow(page, route);
  await expect(row).toBeVisible();
  if (!(await fareRows(row).count())) await tapRow(row);
  await expect(fareRows(row).first()).toBeVisible();
  return fareRows(row);
}

export const tapBook = (fare: Locator) => fare.locator('app-policy-button').click();

/** Goes from the last trip's routes to the summary, with the route's first fare. */
export async function bookFare(page: Page, route?: number | string | RegExp) {
  await tapBook((await openFares(page, route)).first());
  await expect(page).toHaveURL(/#\/selected-trip-info/);
}
