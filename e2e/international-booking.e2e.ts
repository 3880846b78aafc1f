import { Locator } from '@playwright/test';
import { totalOf } from '../server/world/orders';
import { answerAlert, dayFromNow, expectShown, openAs, tap } from './support/app';
import { pressBackAndStay } from './support/gestures';
import {
  JOURNEY_BOOK,
  expectJourneyOrder,
  journeyForm,
  journeySubmit,
  journeyTotal,
  openJourneyForm,
} from './support/international-booking';
import { bookFare, chooseRoute, chosenTrips, expectFareList, openFares, routeRow } from './support/international-list';
import { journeySearch, journeySummary, openJourneySearch, searchJourney } from './support/international-search';
import { openEnglishOrder } from './support/orders';
import { addColleagues, confirmPassenger, endAdding, findColleague, passengerSelection } from './support/passengers';
import { payByQuickPay } from './support/payment';
import { expect, test } from './support/test';

const flightIn = async (row: Locator) => /\w\w\d{3,4}/.exec(await row.locator('.ui-facts').innerText())?.[0] ?? '?';

test('a self-booker pays the total that was shown for a round trip, with all fees', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await searchJourney(page, { to: 'TYO', date: dayFromNow(7), backDate: dayFromNow(12) });
  await chooseRoute(page);
  await (await openFares(page)).first().locator('.rules').click();
  await expectShown(page, '行李规定(成人)');
  await page.locator('ion-modal', { hasText: '退改签详情' }).locator('app-back-button').click();
  await openJourneyForm(page);
  await journeyForm(page).getByRole('radio', { name: '个付' }).click();
  const total = await journeyTotal(page).innerText();
  await journeyTotal(page).click();
  await expect(journeyForm(page).locator('.ui-fees')).toBeVisible();
  await pressBackAndStay(page);
  await expect(page.locator('.ui-fees')).toHaveCount(0);

  await journeySubmit(page).click();
  await payByQuickPay(page);
  const order = await expectJourneyOrder(page, server);
  expect(order.items).toMatchObject([{ fee: 100, traveller: { name: '林知远', documentType: 2 } }]);
  expect(`￥${totalOf(order)}`).toBe(total);
  for (const { name } of order.items[0].internationalFlights ?? []) await expectShown(page, new RegExp(name));
});

test('after the outbound flight is replaced, a double tap books the new trip once', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await searchJourney(page, { isRoundTrip: true });
  await chooseRoute(page, 0);
  const back = await flightIn(routeRow(page, 1));
  await bookFare(page, back);
  await journeySummary(page).locator('app-back-button').click();
  await chosenTrips(page).first().click();
  await expect(chosenTrips(page)).toHaveCount(0);
  const out = await flightIn(routeRow(page, 2));
  await chooseRoute(page, out);
  await openJourneyForm(page, back);

  await journeyForm(page)
    .locator('.ui-pay ion-button')
    .evaluate((button: HTMLElement) => [button.click(), button.click()]);
  await answerAlert(page, '您的订单正在预订');
  const order = await expectJourneyOrder(page, server);
  expect(order.items[0].internationalFlights?.map(({ name }) => name)).toEqual(expect.arrayContaining([out, back]));
  expect(server.api.sent(JOURNEY_BOOK)).toHaveLength(1);
});

test('after a booking is refused for a new price, going back reloads the list', async ({ page, server }) => {
  await openAs(page, server, 'lin');
  await searchJourney(page, { isRoundTrip: true });
  await chooseRoute(page);
  await openJourneyForm(page);
  const recover = server.api.fail(JOURNEY_BOOK, { Status: false, Message: '价格已变动' });
  await journeySubmit(page).click();
  await answerAlert(page, '价格已变动');
  recover();
  await page.goBack();
  await expectFareList(page);
  await expect(chosenTrips(page)).toHaveCount(1);
  expect(server.api.sent('TmcApiInternationalFlightUrl-Home-Index')).toHaveLength(2);
  await openJourneyForm(page);
});

test('in English, a colleague and a frequent passenger are booked with their own passports', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'chen', { style: 'en' });
  await openJourneySearch(page);
  await tap(journeySearch(page), 'Please Add Passengers');
  await addColleagues(page, ['林知远'], { document: '护照', stay: true });
  await findColleague(page, '林知远');
  await expectShown(passengerSelection(page), 'Frequent travellers');
  await passengerSelection(page).getByRole('radio').last().click();
  await confirmPassenger(page);
  await endAdding(page);
  await searchJourney(page, { isRoundTrip: true });
  await chooseRoute(page);
  await openJourneyForm(page);
  await expect(journeyForm(page).locator('app-book-credential-comp_en')).toHaveCount(2);

  await journeySubmit(page).click();
  const { id, items } = await expectJourneyOrder(page, server);
  expect(items.map(({ traveller }) => traveller.documentType)).toEqual([2, 2]);
  expect(items[0].traveller.documentNumber).not.toBe(items[1].traveller.documentNumber);
  await openEnglishOrder(page, { id });
});
