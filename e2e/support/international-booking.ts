import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { allOrders } from '../../server/world/orders-book';
import { bookFare } from './international-list';
import { confirmJourney } from './international-search';

export const JOURNEY_BOOK = 'TmcApiBookUrl-InternationalFlight-Book';

export const journeyForm = (page: Page) =>
  page
    .locator('app-international-flight-book-df, app-flight-ticket-reserve, app-flight-ticket-reserve_en')
    .filter({ visible: true });

export const journeySubmit = (page: Page) =>
  journeyForm(page).getByRole('button', { name: /^(生成订单|提交|Submit)$/ });

export const journeyTotal = (page: Page) => journeyForm(page).locator('.ui-pay .ui-price');

/** Goes from the last trip's routes to a form that is ready to be filled in. */
export async function openJourneyForm(page: Page, route?: number | string) {
  await bookFare(page, route);
  await confirmJourney(page);
  await expect(journeySubmit(page)).toBeEnabled();
}

/** Waits for the order list, and gives the order just placed. */
export async function expectJourneyOrder(page: Page, server: StandInServer) {
  await expect(page).toHaveURL(/#\/order-list.*tabId=1/, { timeout: 20_000 });
  return allOrders(server.world).filter(({ items }) => items[0].internationalFlights)[0];
}
