import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { flightsOn } from '../../server/world/flights';
import { dayFromNow, expectShown, goTo, openAs, tap } from './app';
import { installPaymentApps } from './payment';

export const tripCards = (page: Page) => page.locator('app-trip .ui-order');

export async function openTrips(page: Page, server: StandInServer) {
  await openAs(page, server, 'chen');
  await page.locator('ion-tab-button').nth(1).click();
  await expect(tripCards(page).first()).toBeVisible();
}

export async function openInsurance(page: Page) {
  await page.getByRole('button', { name: '航空意外险(30)' }).first().click();
  await expectShown(page, '保费金额');
}

/** Leads from the search page to the results for the first flight of the day from Beijing to Shanghai. */
export async function searchFlightNumber(page: Page) {
  const { number } = flightsOn(dayFromNow(0), 'BJS', 'SHA')[0];
  await page.getByRole('textbox', { name: '航班号' }).fill(number.toLowerCase());
  await tap(page, '查询航班');
  await expect(statusCards(page).first()).toContainText(number);
  return number;
}

export const statusCards = (page: Page) => page.locator('app-flight-status-card').filter({ visible: true });

export const showScanResult = (page: Page, text: string) =>
  goTo(page, `scan-result?scanResult=${encodeURIComponent(encodeURIComponent(text))}`);

/** Puts the page into a shell with a scanner, a position and a page view; call it before the app opens. */
export async function installScanner(page: Page, server: StandInServer) {
  await installPaymentApps(page, server);
  await page.addInitScript(() => {
    const calls: string[] = [];
    const command = (name: string) => (done: (answer: unknown) => void) => {
      calls.push(name);
      if (name === 'scan') Object.assign(window, { showCode: done });
      else done({ authorized: '1' });
    };
    const getCurrentPosition = (done: (fix: object) => void) => done({ coords: { latitude: 31.2, longitude: 121.5 } });
    Object.assign(window.ali ?? {}, { payH5Url: async (address: string) => calls.push(address) });
    const qrScanner = new Proxy({}, { get: (_, name) => (name === 'then' ? undefined : command(String(name))) });
    Object.assign(window, { qrScanner, geolocation: { getCurrentPosition }, shellCalls: calls });
  });
}

export const shellCalls = (page: Page): Promise<string[]> => page.evaluate(() => Reflect.get(window, 'shellCalls'));

export async function openScanner(page: Page) {
  await page.getByRole('button', { name: '扫一扫' }).filter({ visible: true }).click();
  await expect(page.locator('body')).toHaveClass(/qr-scanning/);
}

export const showCode = (page: Page, text: string) =>
  page.evaluate((code) => Reflect.get(window, 'showCode')(code), text);
