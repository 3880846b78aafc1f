import { Page, expect } from '@playwright/test';
import { Outcome } from '../../server/dispatcher';
import { goTo } from './app';

export const hotelPage = (page: Page) => page.locator('app-hotel-frame').filter({ visible: true });

export const roomRows = (page: Page) => hotelPage(page).locator('.room');

export const planRows = (page: Page) => hotelPage(page).locator('.ui-fare');

/** A hotel in Beijing with six rooms, and with plans of every kind. */
export async function openHotel(page: Page) {
  await goTo(page, 'hotel-detail?hotelId=1101001');
  await expect(roomRows(page).first()).toBeVisible();
}

/** Opens or closes the plans of a room. */
export const tapRoom = (page: Page, name = '高级大床房') =>
  roomRows(page).getByRole('button', { name, exact: true }).click();

export const bookPlan = (page: Page, name: string) =>
  planRows(page).filter({ hasText: name }).locator('app-policy-button').click();

export const policyRetry = (page: Page) => hotelPage(page).locator('app-load-failure ion-button');

/** The responses to a policy request that contain no verdicts. */
export const NO_VERDICTS: [string, Outcome][] = [
  ['a failure', 'http-error'],
  ['an empty answer', { Status: true, Data: [] }],
];

/** After a policy request without verdicts: the plans of a room are listed, and none can be booked. */
export async function expectNoVerdicts(page: Page) {
  await expect(policyRetry(page)).toBeVisible();
  await tapRoom(page);
  await expect(planRows(page)).toHaveCount(5);
  await expect(planRows(page).locator('app-policy-button')).toHaveCount(0);
}

/** The header appears only when the pictures have been scrolled away. */
export async function showHotelHeader(page: Page) {
  await hotelPage(page)
    .locator('ion-content .inner-scroll')
    .evaluate((scroller) => scroller.scrollTo(0, window.innerHeight * 0.31));
  await expect(hotelPage(page).locator('ion-header')).toHaveCSS('opacity', '1');
}
