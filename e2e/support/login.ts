import { Page, expect } from '@playwright/test';
import { DEMO_PASSWORD } from '../../server/world/accounts';

export const field = (page: Page, placeholder: string | RegExp) =>
  page.getByPlaceholder(placeholder, { exact: true }).and(page.locator('input')).filter({ visible: true });

/** Asks for a puzzle with the hole in the middle, and drags the piece there, not quite straight, like a hand. */
export async function solveCaptcha(page: Page) {
  const captcha = page.locator('app-slidvalidate-com');
  const width = await captcha.locator('.panel').evaluate((panel: HTMLElement) => {
    const random = Math.random;
    Math.random = () => 0.5;
    panel.click();
    Math.random = random;
    return panel.offsetWidth;
  });
  const handle = captcha.locator('.handle');
  await handle.hover();
  const { x, y } = await handle.evaluate((element) => element.getBoundingClientRect().toJSON());
  await page.mouse.down();
  await page.mouse.move(x + 20 + ((width / 2) * (width - 40)) / (width - 60), y + 26, { steps: 4 });
  await page.mouse.up();
  await expect(captcha).toHaveCount(0);
}

/** Ticks the consent box, where the page shows one. */
export async function acceptPrivacyPolicy(page: Page) {
  const box = page.locator('app-privacy-consent').getByRole('checkbox', { checked: false });
  if (await box.isVisible()) await box.click();
}

/** Sends the login form, in either language. The server may refuse it. */
export async function tryToLogIn(page: Page, login: string, password = DEMO_PASSWORD) {
  if (page.url() === 'about:blank') await page.goto('/');
  await field(page, /^(请输入用户名\/手机号|Username\/Telephone)$/).fill(login);
  await field(page, /^(请输入密码|Password)$/).fill(password);
  const button = page.getByRole('button', { name: /^(登录|Sign in)$/ });
  // While the last user's modal is closing, the page is hidden from `getByRole`, which would not find the consent box.
  await expect(button).toBeVisible();
  await acceptPrivacyPolicy(page);
  await button.click();
  await solveCaptcha(page);
}

/** Logs in on the login page. If the browser shows no page yet, the app is opened first. */
export async function logIn(page: Page, login: string, password = DEMO_PASSWORD) {
  await tryToLogIn(page, login, password);
  await expect(page.locator('app-login, app-login_en')).toHaveCount(0);
}
