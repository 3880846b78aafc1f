import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { DemoLogin } from '../../server/world/accounts';
import { openAs, tap } from './app';
import { bookPlan, openHotel, tapRoom } from './hotel-detail';

export const HOTEL_BOOK = 'TmcApiBookUrl-Hotel-Book';

export const hotelForm = (page: Page) => page.locator('app-book-df, app-book, app-book_en').filter({ visible: true });

export const orderButton = (page: Page) => hotelForm(page).getByRole('button', { name: /^(生成订单|Submit)$/ });

export const hotelTotal = (page: Page) => hotelForm(page).locator('.ui-pay__sum .ui-price');

export const warranty = (page: Page) => page.locator('app-warranty');

/** Starts the app and opens the plans of the sample hotel's first room. */
export async function openPlans(page: Page, server: StandInServer, login: DemoLogin, parameters = {}) {
  await openAs(page, server, login, parameters);
  await expect(page).toHaveURL(/#\/tabs/);
  await openHotel(page);
  await tapRoom(page);
}

/** Opens a self-booker's form in the default style, for one night. */
export async function openHotelForm(page: Page, server: StandInServer, plan = '标准价') {
  await openPlans(page, server, 'lin');
  await bookPlan(page, plan);
  await expect(orderButton(page)).toBeEnabled();
}

export async function chooseInRow(page: Page, label: string | RegExp, choice: string) {
  await hotelForm(page).locator('app-choice-row app-picker-row').filter({ hasText: label }).first().click();
  await chooseInDialog(page, choice);
}

export async function chooseExpiry(page: Page, year: number, month: number) {
  for (const [index, choice] of [`${year}年`, `${month}月`].entries()) {
    await hotelForm(page).locator('[cardexpiryid] ion-select').nth(index).click();
    await chooseInDialog(page, choice);
  }
}

async function chooseInDialog(page: Page, choice: string) {
  const dialog = page.locator('ion-alert');
  await dialog.getByRole('radio', { name: choice }).first().click();
  await dialog.getByRole('button', { name: /^(确定|Confirm)$/ }).click();
  await expect(dialog).toHaveCount(0);
}

export const chooseArrivalTime = (page: Page, time: string) => chooseInRow(page, '到店时间', time);

export async function acceptWarranty(page: Page) {
  await warranty(page).getByRole('checkbox').click();
  await tap(warranty(page), '确定');
  await expect(warranty(page)).toHaveCount(0);
}

export async function submitHotelForm(page: Page) {
  await orderButton(page).click();
  await acceptWarranty(page);
}

export const expectHotelOrders = (page: Page) =>
  expect(page).toHaveURL(/#\/order-list\w*\?tabId=3/, { timeout: 30_000 });
