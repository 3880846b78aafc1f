import { Locator, Page, expect } from '@playwright/test';
import { answerAlert, tap } from './app';

export const GP_BOOK = 'TmcApiBookUrl-FlightGp-Book';

export const gpForm = (page: Page) => page.locator('app-flight-gp-bookinfos').filter({ visible: true });
export const gpPassengerForm = (page: Page) => page.locator('app-gp-passenger-form').filter({ visible: true });
export const gpPicker = (page: Page) => page.locator('app-select-passenger-gp').filter({ visible: true });

/** Fills in rows, which are found by their labels. */
export async function fillRows(within: Locator, values: Record<string, string>) {
  for (const [name, value] of Object.entries(values)) {
    await within.getByRole('textbox', { name, exact: true }).fill(value);
  }
}

export async function saveGpPassenger(page: Page, notice = '完成添加旅客') {
  await tap(gpPassengerForm(page), '完成');
  await answerAlert(page, notice);
  await expect(page.locator('app-gp-passenger-form')).toHaveCount(0);
}

export async function openGpPicker(page: Page, name: string) {
  await gpForm(page).getByRole('button', { name: '选择旅客' }).click();
  await gpPicker(page).getByRole('radio', { name }).click();
}

export async function confirmGpPick(page: Page) {
  await tap(gpPicker(page), '确 定');
  await answerAlert(page, '完成添加旅客', '完成');
  await expect(page.locator('app-select-passenger-gp')).toHaveCount(0);
}

export async function giveContactAndConsent(page: Page) {
  await fillRows(gpForm(page), { 联系人姓名: '林知远', 联系电话: '13800001001' });
  await gpForm(page).getByRole('checkbox', { name: '我已阅读并同意' }).click();
}
