import { Locator, Page, expect } from '@playwright/test';
import { expectShown, tap } from './app';

export const applicationCards = (page: Page) =>
  page.locator(':is(app-business-list, app-business-list_en) .ui-order').filter({ visible: true });

export const taskCards = (page: Page) => page.locator('.stamped[role="button"]').filter({ visible: true });

export const formRow = (page: Page, label: string) =>
  page.locator('ion-item').filter({ hasText: label, visible: true }).last();

export const topModal = (page: Page) => page.locator('ion-modal').filter({ visible: true }).last();

export const expectNoModal = (page: Page) => expect(topModal(page)).toHaveCount(0);

/** Opens a row's dialog, marks these choices and confirms. */
export async function chooseIn(page: Page, label: string, ...choices: (string | RegExp)[]) {
  await formRow(page, label).click();
  const dialog = page.locator('ion-alert');
  for (const choice of choices) await tap(dialog, choice);
  await dialog.getByRole('button', { name: '确定' }).click();
  await expect(dialog).toHaveCount(0);
}

export const modalEntry = (page: Page, name: string): Locator => topModal(page).getByText(name, { exact: true }).last();

/** Opens a row's picker and taps these entries. If the picker allows several, the last one must be "确定". */
export async function pickIn(page: Page, label: string, ...names: string[]) {
  await formRow(page, label).click();
  for (const name of names) await modalEntry(page, name).click();
  await expectNoModal(page);
}

/** Opens a new application from the list, and fills in all that a submit needs. */
export async function fillApplication(page: Page, subject: string, tools = ['机票', '酒店']) {
  await tap(page, '添加');
  await expectShown(page, '新增出差申请');
  await page.getByRole('textbox', { name: '客户或公司' }).fill('星河物流');
  await page.getByRole('textbox', { name: '出差事由' }).fill(subject);
  await chooseIn(page, '出差类别', '国内');
  await chooseIn(page, '交通住宿', ...tools);
  await pickIn(page, '出发城市', '北京');
  await pickIn(page, '到达城市', '广州', '确定');
  await pickIn(page, '入住城市', '广州', '确定');
}
