import { Locator, Page, expect } from '@playwright/test';
import { tap } from './app';

export const trainList = (page: Page) =>
  page.locator('app-train-list, app-train-list-df, app-train-list_en').filter({ visible: true });

/** The rows drawn so far. */
export const trainRows = (page: Page): Locator => trainList(page).locator('.trains > *');

export const expectTrainList = (page: Page) => expect(trainRows(page).first()).toBeVisible();

export const chosenTrains = (page: Page) => page.locator('app-selected-train-segment-info-df');

/** The first train that has tickets of this kind. */
export const trainWith = (page: Page, seatName: string): Locator => {
  const onSale = page.locator('.strip > span', { hasText: new RegExp(`${seatName}\\s*(有|[1-9])`) });
  return trainRows(page).filter({ has: onSale }).first();
};

/** Opens the seats of the first train that has tickets of this kind, and returns the row of that kind. */
export async function openSeat(page: Page, seatName = '二等座'): Promise<Locator> {
  const row = trainWith(page, seatName);
  const toggle = row.locator('[aria-expanded]');
  if ((await toggle.getAttribute('aria-expanded')) === 'false') await toggle.click();
  return row.locator('li').filter({ hasText: seatName });
}

export async function tapSeat(page: Page, seatName?: string) {
  await (await openSeat(page, seatName)).locator('ion-button').click();
}

export async function confirmChosenTrains(page: Page) {
  await tap(chosenTrains(page), '确 定');
  await expect(page).toHaveURL(/#\/train-book/);
}

/** Taps a day ("YYYY-MM-DD") of the strip. */
export const changeTrainDay = (page: Page, date: string) => trainList(page).locator(`[data-date="${date}"]`).click();

export async function filterTrains(page: Page, ...choices: (string | RegExp)[]) {
  await tap(trainList(page).locator('ion-footer'), /^\s*(筛选|Filter)\s*$/);
  const sheet = page.locator('app-train-filter');
  for (const hasText of choices) await sheet.locator('ion-checkbox, button').filter({ hasText }).first().click();
  await tap(sheet, '确定');
  await expect(sheet).toHaveCount(0);
}

/** Today's trains may all have left by the time a test runs. */
export async function listTomorrowsTrains(page: Page) {
  await expect(trainList(page).locator('app-paged-list-status')).toBeAttached();
  await trainList(page).locator('[data-date]').nth(1).click();
  await expectTrainList(page);
}
