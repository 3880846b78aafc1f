import { Page } from '@playwright/test';
import { sockets } from '../server/world/sockets';
import { dayFromNow, openAs } from './support/app';
import { submitButton } from './support/flight-booking';
import {
  bookCabin,
  cabinButtons,
  expectChosen,
  flightsWithAllCabins,
  goOnToBooking,
  openCabinsOf,
  startFlightSearch,
} from './support/flight-choice';
import { expectFlightList } from './support/flight-list';
import { searchFlights } from './support/flight-search';
import { openOrders } from './support/orders';
import { expect, test } from './support/test';

test.use({ isTranslating: true });

/** Only texts that the app excludes from translation, such as the name in a document, may be Chinese. */
async function expectNoChinese(page: Page) {
  const texts = page.getByText(/[\u4e00-\u9fff]/).filter({ visible: true });
  const chineseLeft = (elements: Element[]) =>
    elements.filter((element) => !element.closest('[notranslate], .notranslate')).map((one) => one.textContent);
  await expect.poll(() => texts.evaluateAll(chineseLeft)).toEqual([]);
}

test('all pages of a flight booking are in English, even if the server sends Chinese', async ({ page, server }) => {
  const date = dayFromNow(7);
  const [flight] = flightsWithAllCabins(date);
  await openAs(page, server, 'lin', { style: 'en' });
  await startFlightSearch(page);
  await searchFlights(page, { date });
  await expectFlightList(page);
  await expectNoChinese(page);

  await openCabinsOf(page, flight);
  await expect(cabinButtons(page, 'warning').first()).toBeVisible();
  await expectNoChinese(page);

  await bookCabin(page, 'warning');
  await expectChosen(page, flight);
  await expectNoChinese(page);

  await goOnToBooking(page);
  await expect(submitButton(page)).toBeEnabled();
  await expectNoChinese(page);

  // Users who read Chinese must find their language in the dialog, too.
  await page.getByRole('button', { name: 'SMS:' }).click();
  await expect(page.locator('ion-alert .notranslate').getByText('中文')).toBeVisible();
});

test('the order list is in English', async ({ page, server }) => {
  await openOrders(page, server, 'lin', { style: 'en' });
  await expectNoChinese(page);
});

test('the order list is also in English if a link opens it without the home tab beneath', async ({ page, server }) => {
  await openOrders(page, server, 'lin', { style: 'en', unroutehome: 'true' });
  await expectNoChinese(page);
  await expect.poll(() => sockets(server.world).size).toBe(1);
  expect(server.api.sent('ApiHomeUrl-Identity-Get')).toHaveLength(1);
});
