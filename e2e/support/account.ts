import { Page } from '@playwright/test';
import { DEMO_SMS_CODE } from '../../server/world/sms-codes';
import { tap } from './app';
import { field } from './login';

export const ID_NUMBER = '11010519491231002X';

export const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Fills in the form of a new identity card, in either language. */
export async function fillIdCard(page: Page) {
  const form = page.locator('app-credentials-comp');
  await form.locator('input[name=Surname]').fill('方');
  await form.locator('input[name=Givenname]').fill('予白');
  await form.locator('input[name=Number]').fill(ID_NUMBER);
  await tap(form, /设置为长期有效|Set long term/);
}

export const acceptAgreement = (page: Page) => page.getByRole('checkbox', { name: '请阅读并同意以下内容' }).click();

/** Asks for a code, and types it into the field with this placeholder. */
export async function enterCode(page: Page, placeholder: string) {
  await tap(page, /发送验证码|Send code/);
  await page.locator('app-send-code').getByText(/\d/).waitFor();
  await field(page, placeholder).fill(DEMO_SMS_CODE);
}

/** On the profile page: picks a photo of 12 megapixels. */
export async function pickPhoto(page: Page) {
  const photo = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    Object.assign(canvas.getContext('2d') ?? {}, { fillStyle: 'teal' });
    canvas.getContext('2d')?.fillRect(0, 0, 3000, 3000);
    return canvas.toDataURL('image/jpeg').split(',')[1];
  });
  const chooser = page.waitForEvent('filechooser');
  await tap(page, '头像');
  await (await chooser).setFiles({ name: 'me.jpg', mimeType: 'image/jpeg', buffer: Buffer.from(photo, 'base64') });
}
