import { Page, expect } from '@playwright/test';
import { answerAlert, tap } from './app';
import { FlightChoice, chooseFlight } from './flight-choice';

export const BOOK = 'TmcApiBookUrl-Flight-Book';

export const bookingPage = (page: Page) =>
  page.locator('app-flight-book-df, app-flight-book, app-book-en').filter({ visible: true });

export const submitButton = (page: Page) => bookingPage(page).getByRole('button', { name: /^(生成订单|提交|Submit)$/ });

export const bookingTotal = (page: Page) => bookingPage(page).locator('.ui-pay .ui-price');

/** Goes from a started app to a booking form that is ready to be filled in. Returns the chosen flights. */
export async function openBookingForm(page: Page, choice: FlightChoice = {}) {
  const flights = await chooseFlight(page, choice);
  await expect(submitButton(page)).toBeEnabled();
  return flights;
}

export const agreeToNotices = (page: Page) =>
  bookingPage(page).getByRole('checkbox', { name: '我已阅读并同意' }).click();

export const choosePayType = (page: Page, name: string) => bookingPage(page).getByRole('radio', { name }).click();

/** Chooses the first reason for every passenger who is over policy. */
export async function giveReasons(page: Page, form = bookingPage(page)) {
  for (const rows of await form.locator('[illegalreasonsid]').all()) {
    await rows.locator('app-picker-row').click();
    const picker = page.locator('ion-popover');
    await picker.getByRole('radio').first().click();
    await tap(picker, /^(确定|Ok)$/);
    await expect(picker).toHaveCount(0);
  }
}

/** Returns the order's number. */
export async function expectCheckout(page: Page): Promise<string> {
  await expect(page).toHaveURL(/#\/checkout-success/, { timeout: 20_000 });
  return new URLSearchParams(page.url().split('?').at(-1)).get('orderId') ?? '';
}

/** Books in the fewest steps, for a self-booker in the default style: within policy, and the company pays. */
export async function bookOwnFlight(page: Page): Promise<string> {
  await openBookingForm(page);
  await agreeToNotices(page);
  await submitButton(page).click();
  await answerAlert(page, '您的订单正在预订');
  return expectCheckout(page);
}
