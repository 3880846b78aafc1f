import { Page, expect } from '@playwright/test';
import { answerAlert, shown, tap } from './app';

export interface Outsider {
  surname: string;
  givenName: string;
  idNumber: string;
}

export const OUTSIDER: Outsider = { surname: '顾', givenName: '南星', idNumber: '11010519491231002X' };

/** The passenger selection on screen: one of its pages, or the picker over a flight page. */
export const passengerSelection = (page: Page) =>
  page
    .locator('app-select-passenger, app-select-passenger-df, app-select-passenger_en, app-select-flight-passenger')
    .filter({ visible: true })
    .last();

/** In the header of a search or a list. */
export const passengerButton = (page: Page) =>
  page.locator('ion-header ion-button:has(ion-icon[name^="person-add"])').filter({ visible: true });

export const selectedPassengers = (page: Page) => page.locator('app-selected-passengers');

export async function findColleague(page: Page, name: string) {
  const selection = passengerSelection(page);
  const search = selection.getByRole('searchbox');
  await search.fill(name);
  await search.press('Enter');
  await selection.getByRole('button', { name }).click();
}

export const pickDocument = (page: Page, heading: string) =>
  passengerSelection(page).getByRole('radio', { name: heading }).first().click();

export const confirmPassenger = (page: Page) => tap(passengerSelection(page), /^(确 ?定|Confirm)$/);

/** Adds colleagues with one kind of document, and leaves the selection unless told to stay. */
export async function addColleagues(page: Page, names: string[], { document = '身份证', stay = false } = {}) {
  for (const name of names) {
    await findColleague(page, name);
    await pickDocument(page, document);
    await confirmPassenger(page);
    await endAdding(page, stay || name !== names.at(-1));
  }
}

/** For users who may book for people from outside. */
export async function addOutsider(page: Page, { surname, givenName, idNumber } = OUTSIDER, { stay = false } = {}) {
  const selection = passengerSelection(page);
  await tap(selection, '非白名单');
  await selection.locator('input[name=Surname]').fill(surname);
  await selection.locator('input[name=Givenname]').fill(givenName);
  await selection.locator('input[name=Number]').fill(idNumber);
  await tap(selection, '设置为长期有效');
  await confirmPassenger(page);
  await answerAlert(page, '请确认您的证件姓名');
  await endAdding(page, stay);
}

export async function endAdding(page: Page, stay = false) {
  await answerAlert(page, '完成添加旅客', stay ? '继续添加' : '完成');
  if (!stay) await expect(passengerSelection(page)).toHaveCount(0);
}

export async function showSelectedPassengers(page: Page) {
  await passengerSelection(page).locator('ion-button:has(ion-badge)').click();
  await expect(shown(page, '当前已选择的乘客信息')).toBeVisible();
}

export async function closeSelectedPassengers(page: Page) {
  await selectedPassengers(page).locator('app-back-button').click();
  await expect(selectedPassengers(page)).toHaveCount(0);
}

/** Removes the passenger whose document bears this name, and comes back to the selection. */
export async function removePassenger(page: Page, name: string) {
  await showSelectedPassengers(page);
  await selectedPassengers(page).getByRole('button', { name }).click();
  await answerAlert(page, '确定删除');
  await closeSelectedPassengers(page);
}
