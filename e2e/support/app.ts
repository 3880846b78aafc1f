import { Locator, Page, expect } from '@playwright/test';
import { TOKEN } from '../../server/protocol';
import { StandInServer } from '../../server/stand-in-server';
import { DemoLogin } from '../../server/world/accounts';

export const HOME_TAB = /#\/tabs\/tmc-home/;

export function dayFromNow(days: number): string {
  const day = new Date();
  day.setDate(day.getDate() + days);
  return day.toLocaleDateString('sv');
}

/** Starts the app logged in, by a link with a ticket and further start parameters such as `path` and `style`. */
export async function openAs(
  page: Page,
  server: StandInServer,
  login: DemoLogin,
  parameters: Record<string, string> = {},
) {
  await page.goto(`/?${new URLSearchParams({ ticket: server.ticketOf(login), ...parameters })}`);
  await expect(page).toHaveURL(new RegExp(`#/${parameters['path'] ?? '.'}`));
}

export async function openAsAgent(page: Page, server: StandInServer) {
  await openAs(page, server, 'agent');
  await page.getByRole('searchbox').fill('青岚');
  await tap(page, '青岚科技有限公司');
  await expect(page).toHaveURL(HOME_TAB);
}

/** Serves the app at an https address too. */
export async function serveAt(site: string, page: Page, server: StandInServer) {
  server.api.intercept('/home/apiconfig', () => ({ Status: true, Data: { Token: TOKEN, Urls: {} } }));
  await page.route(`${site}/**`, async (route) => {
    const url = route
      .request()
      .url()
      .replace(site, `http://127.0.0.1:${new URL(server.url).port}`);
    await route.fulfill({ response: await route.fetch({ url }) });
  });
}

/** Goes to a route of the running app. */
export async function goTo(page: Page, route: string) {
  await page.evaluate((hash) => (location.hash = hash), `/${route}`);
}

/** Pages stay alive under the one on top, so only what is visible counts. */
export function shown(within: Page | Locator, text: string | RegExp): Locator {
  return within.getByText(text, { exact: true }).filter({ visible: true });
}

export const expectShown = (within: Page | Locator, text: string | RegExp) =>
  expect(shown(within, text).last()).toBeVisible();

export const tap = (within: Page | Locator, text: string | RegExp) => shown(within, text).last().click();

export async function answerAlert(page: Page, message: string | RegExp, button: string | RegExp = /^(确定|Ok)$/) {
  const alert = page.locator('ion-alert').filter({ hasText: message });
  await alert.getByRole('button', { name: button, exact: true }).click();
  await expect(alert).toHaveCount(0);
}

export async function expectToast(page: Page, message: string | RegExp) {
  await expect(page.locator('ion-toast').getByText(message).first()).toBeVisible();
}
