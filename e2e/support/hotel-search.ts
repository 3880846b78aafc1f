import { Page, expect } from '@playwright/test';
import { pickDays } from './calendar';
import { pickCity } from './flight-search';

export interface HotelSearch {
  /** In Chinese, also on the English page: "上海". */
  city?: string;
  /** Check-in and check-out, as "YYYY-MM-DD". */
  stay?: [string, string];
}

export const destination = (page: Page) => page.locator('button.destination').filter({ visible: true });

export const stayDates = (page: Page) =>
  page.locator('app-search-day-comp, app-search-day-comp-df').filter({ visible: true });

export const searchButton = (page: Page) => page.getByRole('button', { name: /^(查\s*询|查询酒店|Search)$/ });

/** Changes what is given on the open search page, of any style. */
export async function fillHotelSearch(page: Page, { city, stay }: HotelSearch) {
  await expect(destination(page)).not.toContainText('请选择目的地');
  if (city) {
    const hasOverlay = page.url().includes('search-hotel_df');
    await destination(page).click();
    if (hasOverlay) await pickCity(page, city);
    else await pickOnCityPage(page, city);
  }
  if (stay) {
    await stayDates(page).first().click();
    await pickDays(page, ...stay);
  }
}

async function pickOnCityPage(page: Page, city: string) {
  const cityPage = page.locator('app-hotel-city');
  await cityPage.getByRole('searchbox').fill(city);
  await expect(cityPage.locator('.ui-picks button')).toHaveCount(1);
  await cityPage.locator('.ui-picks button').click();
  await expect(cityPage).toHaveCount(0);
}

/** Fills the open search page in and goes on to the list. */
export async function searchHotels(page: Page, search: HotelSearch = {}) {
  await fillHotelSearch(page, search);
  await searchButton(page).click();
  await expect(page).toHaveURL(/#\/hotel-list/);
}

/** Closes the notice that the chosen stay is too long. */
export async function closeLongStayNotice(page: Page) {
  await expect(page.locator('app-over-hotel a')).toHaveAttribute('href', /^tel:\d/);
  await page.locator('ion-popover ion-backdrop').click({ position: { x: 5, y: 5 } });
  await expect(page.locator('app-over-hotel')).toHaveCount(0);
}
