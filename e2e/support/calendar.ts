import { Locator, Page, expect } from '@playwright/test';

export const openCalendar = (page: Page) => page.locator('app-tmc-calendar');

/** Taps a day ("YYYY-MM-DD") in the open calendar, scrolling on to later months until it is there. */
export async function pickDay(page: Page, date: string) {
  const calendar = openCalendar(page);
  const day = calendar.locator(`[data-date="${date}"]`);
  await expect(async () => {
    if (!(await day.count())) await calendar.locator('ion-infinite-scroll').scrollIntoViewIfNeeded();
    await expect(day).toBeAttached({ timeout: 500 });
  }).toPass();
  await day.click();
}

/** Picks one day, or the two ends of a range, and waits until the calendar has closed. */
export async function pickDays(page: Page, ...dates: string[]) {
  for (const date of dates) await pickDay(page, date);
  await expect(openCalendar(page)).toHaveCount(0);
}

/** Changes the day that a search form shows in `field`. */
export async function changeDay(field: Locator, date: string) {
  await field.click();
  await pickDays(field.page(), date);
  await expect(field).toContainText(date);
}
