import { Page, expect } from '@playwright/test';
import { tap } from './app';
import { changeDay } from './calendar';

export interface FlightSearch {
  /** As the picker names it: "广州". */
  from?: string;
  to?: string;
  /** "YYYY-MM-DD" */
  date?: string;
  /** Makes it a round trip. */
  backDate?: string;
  /** A round trip on the days that the form offers; with a `date`, give `backDate` instead. */
  isRoundTrip?: boolean;
}

export const cityPicker = (page: Page) => page.locator('app-city-picker');

/** Taps a place in the open city picker and waits until the picker has gone. */
export async function pickCity(page: Page, name: string) {
  await tap(cityPicker(page), name);
  await expect(cityPicker(page).filter({ visible: true })).toHaveCount(0);
}

/** The departure city, the swap button and the arrival city of the search form. */
export const cityButtons = (page: Page) => page.locator('app-city-pair button').filter({ visible: true });

/** Changes what is given on the open search page, of any style. */
export async function fillFlightSearch(page: Page, { from, to, date, backDate, isRoundTrip }: FlightSearch) {
  const days = page.locator('app-search-day-comp').filter({ visible: true });
  await expect(days.first()).toContainText(/\d{4}-/);
  for (const [name, button] of [
    [from, cityButtons(page).first()],
    [to, cityButtons(page).last()],
  ] as const) {
    if (!name) continue;
    await button.click();
    await pickCity(page, name);
  }
  // The return day comes first: a departure after it would raise an alert.
  if (backDate || isRoundTrip) await tap(page, /^\s*(往返|Round-trip)\s*$/);
  // Until the return day is drawn, the last day on the page is the departure.
  if (backDate) await expect(days).toHaveCount(2);
  if (backDate) await changeDay(days.last(), backDate);
  if (date) await changeDay(days.first(), date);
}

/** Fills the open search page in and goes on to the list. */
export async function searchFlights(page: Page, search: FlightSearch = {}) {
  await fillFlightSearch(page, search);
  await page.getByRole('button', { name: /^(查询航班|Search)$/ }).click();
  await expect(page).toHaveURL(/#\/flight-list/);
}
