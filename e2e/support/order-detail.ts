import { Locator, Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { Order, Product } from '../../server/world/orders';
import { allOrders } from '../../server/world/orders-book';
import { goTo } from './app';

export const detailPage = (page: Page) => page.locator('app-status-frame, app-slides-frame').last();

/** The value beside a label. The slides next to the current one are drawn too, and do not count. */
export const valueOf = (page: Page, label: string) =>
  detailPage(page).locator(`.row:not([inert] *):has(dt:text-is("${label}"))`).locator('dd');

/** Lin's past order of this product that has several tickets, stays or rides, and three contacts. */
export function sampleOf(server: StandInServer, wanted: Product): Order {
  const isSample = ({ product, ownerId, contacts }: Order) => product === wanted && ownerId === '1001' && contacts;
  return allOrders(server.world).filter(isSample)[0];
}

export async function goToSample(page: Page, server: StandInServer, product: Product): Promise<Order> {
  const order = sampleOf(server, product);
  await goTo(page, `order-${product.toLowerCase()}-detail?orderId=${order.id}`);
  await expect(detailPage(page)).toContainText(order.id);
  return order;
}

export async function openPrices(page: Page): Promise<Locator> {
  await detailPage(page)
    .getByRole('button', { name: /应付明细|details$/ })
    .first()
    .click();
  const slide = page.locator('app-price-slides .swiper-slide-active');
  await slide.click({ trial: true });
  return slide;
}

export async function closePrices(page: Page) {
  await page.locator('ion-popover ion-backdrop').click({ position: { x: 5, y: 200 } });
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

export async function swipeLeft(page: Page, slide: Locator) {
  await slide.click({ trial: true });
  const { x, y, width } = await slide.evaluate((element) => element.getBoundingClientRect().toJSON());
  await page.mouse.move(x + width - 20, y + 30);
  await page.mouse.down();
  await page.mouse.move(x + 20, y + 30, { steps: 5 });
  await page.mouse.up();
}
