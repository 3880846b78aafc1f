import { Locator, Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { DemoLogin, sessions } from '../../server/world/accounts';
import { ordersOf } from '../../server/world/orders-book';
import { openAs, tap } from './app';
import { detailPage } from './order-detail';

export const orderCards = (page: Page) => page.locator('app-order-block').filter({ visible: true });

export const orderCard = (page: Page, { id }: { id: string }) => orderCards(page).filter({ hasText: id });

export const cardButton = (card: Locator, name: string) => card.getByRole('button', { name, exact: true });

/** Starts the app on the order list, and returns the server's records of the user's orders. */
export async function openOrders(page: Page, server: StandInServer, login: DemoLogin, parameters = {}) {
  await openAs(page, server, login, { path: 'order-list', ...parameters });
  await expect(orderCards(page).first()).toBeVisible();
  const [session] = sessions(server.world).values();
  return ordersOf(server.world, session);
}

/** Opens the English page of an order from the page on which its booking ends: the checkout page or the list. */
export async function openEnglishOrder(page: Page, order: { id: string }) {
  if (page.url().includes('#/checkout-success')) await page.locator('app-checkout-success ion-title').click();
  await orderCard(page, order).first().getByText(order.id).click();
  await expect(page).toHaveURL(/#\/order-\w+-detail_en/);
  await expect(detailPage(page)).toContainText(order.id);
}

export async function searchByPassenger(page: Page, name: string) {
  await page.getByRole('button', { name: /^(搜索订单|Search orders)$/ }).click();
  const form = page.locator('ion-modal');
  await form
    .getByPlaceholder(/^(旅客姓名|Passenger name)$/)
    .last()
    .fill(name);
  await tap(form, /^(搜索|Search)$/);
  await expect(form).toHaveCount(0);
}

/** Goes from a ticket's card to the flights of the day that it is held for. */
export async function beginChange(page: Page, card: Locator) {
  await cardButton(card, '改签').click();
  await tap(page.locator('app-date-wheels'), '确定');
  await expect(page).toHaveURL(/#\/flight(-gp)?-list/);
}
