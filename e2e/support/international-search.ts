import { Page, expect } from '@playwright/test';
import { goTo, tap } from './app';
import { changeDay } from './calendar';
import { addColleagues } from './passengers';

export interface JourneySearch {
  /** For a booker for others: the colleagues who fly, each on his passport. */
  passengers?: string[];
  /** The three letters of a city, such as "TYO". The form starts with 上海 to 香港. */
  to?: string;
  /** "YYYY-MM-DD" */
  date?: string;
  /** Makes it a round trip. */
  backDate?: string;
  /** A round trip on the days that the form offers. */
  isRoundTrip?: boolean;
}

const onScreen = (page: Page, name: string) => page.locator(`${name}, ${name}_en`).filter({ visible: true });

export const journeySearch = (page: Page) => onScreen(page, 'app-search-international-flight');
export const airportPage = (page: Page) => onScreen(page, 'app-select-international-flight-city');
export const journeySummary = (page: Page) => onScreen(page, 'app-selected-trip-info');
export const journeyFilter = (page: Page) => page.locator('app-flight-dialog');

export async function openJourneySearch(page: Page) {
  await goTo(page, 'search-international-flight');
  await expect(journeySearch(page).locator('app-city-pair').first()).toBeVisible();
}

/** Sets where a trip ends; trips count from 0. */
export async function pickDestination(page: Page, code: string, trip = 0) {
  await journeySearch(page).locator('app-city-pair').nth(trip).getByRole('button').last().click();
  await airportPage(page).getByRole('searchbox').fill(code);
  const rows = airportPage(page).locator('.ui-picks button');
  await expect(rows.nth(5)).toBeHidden();
  await rows
    .filter({ hasText: `(${code})` })
    .first()
    .click();
  await expect(airportPage(page)).toHaveCount(0);
}

export const submitJourneySearch = (page: Page) => tap(journeySearch(page), /^(查询航班|Search)$/);

/** Goes from a started app to the list of routes. */
export async function searchJourney(page: Page, { passengers, to, date, backDate, isRoundTrip }: JourneySearch = {}) {
  await openJourneySearch(page);
  if (passengers) {
    await tap(journeySearch(page), /^(请添加乘客|Please Add Passengers)$/);
    await addColleagues(page, passengers, { document: '护照' });
  }
  if (backDate || isRoundTrip) await tap(journeySearch(page), /^\s*(往返|Round-trip)\s*$/);
  if (to) await pickDestination(page, to);
  const days = journeySearch(page).locator('app-search-day-comp');
  if (date) await changeDay(days.first(), date);
  if (backDate) await changeDay(days.last(), backDate);
  await submitJourneySearch(page);
  await expect(page).toHaveURL(/#\/international-flight-list/);
}

/** Goes from the summary to the booking page. */
export async function confirmJourney(page: Page) {
  await tap(journeySummary(page), /^\s*(确定|Confirm)\s*$/);
  await expect(page).toHaveURL(/#\/(international-flight-book|flight-ticket-reserve)/);
}
