import { Page, expect } from '@playwright/test';
import { shown } from './app';
import { changeDay } from './calendar';
import { cityButtons } from './flight-search';

export interface TrainSearch {
  /** A station's name: "杭州东". */
  from?: string;
  to?: string;
  /** "YYYY-MM-DD" */
  date?: string;
}

export const stationPicker = (page: Page) => page.locator('app-select-station, app-select-station-df');
export const stationRows = (page: Page) => stationPicker(page).locator('.ui-rows button');
export const travelDay = (page: Page) => page.locator('app-search-day-comp').filter({ visible: true });

/** Finds a station in the open picker, taps it and waits until the picker has gone. */
export async function pickStation(page: Page, name: string) {
  const searchbar = stationPicker(page).getByRole('searchbox');
  await searchbar.fill(name);
  await searchbar.press('Enter');
  await expect(stationRows(page).filter({ hasNotText: name })).toHaveCount(0);
  await shown(stationRows(page), name).click();
  await expect(stationPicker(page)).toHaveCount(0);
}

/** Changes what is given on the open search page, of any style. */
export async function fillTrainSearch(page: Page, { from, to, date }: TrainSearch = {}) {
  await expect(cityButtons(page).last()).not.toHaveClass(/is-empty/);
  for (const [name, button] of [
    [from, cityButtons(page).first()],
    [to, cityButtons(page).last()],
  ] as const) {
    if (!name) continue;
    await button.click();
    await pickStation(page, name);
  }
  if (date) await changeDay(travelDay(page), date);
}

/** Fills the open search page in and goes on to the list. */
export async function searchTrains(page: Page, search: TrainSearch = {}) {
  await fillTrainSearch(page, search);
  await page.getByRole('button', { name: /^(查 询|查询车次|Search)$/ }).click();
  await expect(page).toHaveURL(/#\/train-list/);
}
