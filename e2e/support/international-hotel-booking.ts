import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { openAs } from './app';
import { bookPlan, tapRoom } from './hotel-detail';
import { openHotelAbroad } from './international-hotel-detail';

export const INTER_HOTEL_BOOK = 'TmcApiBookUrl-InternationalHotel-Book';

export const formAbroad = (page: Page) =>
  page.locator('app-inter-hotel-book-df, app-inter-hotel-book, app-inter-hotel-book_en').filter({ visible: true });

export const submitButton = (page: Page) => formAbroad(page).getByRole('button', { name: /^(提交|生成订单|Submit)$/ });

/** Chooses a room within policy as a self-booker. The default style then opens the form, the others the review. */
export async function chooseRoomAbroad(page: Page, server: StandInServer, style = 'df') {
  await openAs(page, server, 'lin', { style });
  await openHotelAbroad(page);
  await tapRoom(page);
  await bookPlan(page, '标准价');
  await expect(style === 'df' ? submitButton(page) : page.locator('app-chosen-room ion-button')).toBeEnabled();
}

/** Lists the main person and one more, in the default style. */
export async function addCompanion(page: Page, surname: string, givenName: string) {
  await formAbroad(page).getByRole('button', { name: '旅客信息' }).click();
  await formAbroad(page).getByRole('button', { name: '添加入住人' }).click();
  await nameCompanion(page, surname, givenName);
}

export async function nameCompanion(page: Page, ...names: string[]) {
  const fields = formAbroad(page).locator('app-check-in-persons [role=group]').last().locator('input');
  for (const [index, name] of names.entries()) await fields.nth(index).fill(name);
}
