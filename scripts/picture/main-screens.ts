import { writeFileSync } from 'node:fs';
import { Page, chromium, expect } from '@playwright/test';
import { dayFromNow, expectShown, goTo, openAs } from '../../e2e/support/app';
import { submitButton } from '../../e2e/support/flight-booking';
import * as flight from '../../e2e/support/flight-choice';
import { expectFlightList } from '../../e2e/support/flight-list';
import { searchFlights } from '../../e2e/support/flight-search';
import { expectHotelList } from '../../e2e/support/hotel-list';
import { goToSample } from '../../e2e/support/order-detail';
import { openSeat } from '../../e2e/support/train-list';
import { searchTrains } from '../../e2e/support/train-search';
import config from '../../playwright.config';
import { StandInServer } from '../../server/stand-in-server';

const [appFolder, file] = process.argv.slice(2);
const date = dayFromNow(7);

/** Each step starts on the screen before. */
const screens: ((page: Page, server: StandInServer) => Promise<unknown>)[] = [
  async (page, server) => {
    await openAs(page, server, 'lin');
    await expect(page.getByRole('heading', { name: /欢迎您/ })).toBeVisible();
  },
  async (page) => {
    await flight.startFlightSearch(page);
    await searchFlights(page, { date });
    await expectFlightList(page);
  },
  async (page) => {
    await flight.openCabinsOf(page, flight.flightsWithAllCabins(date)[0]);
    await expect(flight.cabinButtons(page, 'success').first()).toBeVisible();
  },
  async (page) => {
    await flight.bookCabin(page, 'success');
    await flight.goOnToBooking(page);
    await expect(submitButton(page)).toBeEnabled();
  },
  async (page) => {
    await goTo(page, 'hotel-list');
    await expectHotelList(page);
  },
  async (page) => {
    await goTo(page, 'search-train');
    await searchTrains(page, { date });
    await openSeat(page);
  },
  async (page) => {
    await goTo(page, 'order-list');
    await expectShown(page, '去支付');
  },
  async (page, server) => {
    await goToSample(page, server, 'Flight');
    await page.evaluate(() => document.body.classList.add('dark'));
  },
];

const sheetOf = (shots: Buffer[]) => `
  <main style="display: inline-grid; grid-template-columns: repeat(4, 390px); gap: 24px; padding: 24px; background: #7d8892">
    ${shots.map((shot) => `<img src="data:image/png;base64,${shot.toString('base64')}" width="390" style="border-radius: 20px">`).join('')}
  </main>`;

const server = new StandInServer(appFolder);
await server.listen();
const browser = await chromium.launch(config.use?.launchOptions);
try {
  const phone = await browser.newPage({ ...config.use, baseURL: server.url });
  const shots = [];
  for (const reach of screens) {
    await reach(phone, server);
    // No event tells that the last pictures and small parts of a page have loaded.
    await phone.waitForTimeout(1500);
    shots.push(await phone.screenshot());
  }
  const sheet = await browser.newPage();
  await sheet.setContent(sheetOf(shots));
  writeFileSync(file, await sheet.locator('main').screenshot({ type: 'jpeg', quality: 70 }));
  console.log(`${file} is made.`);
} finally {
  await browser.close();
  await server.close();
}
