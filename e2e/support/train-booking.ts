import { Page, expect } from '@playwright/test';
import { StandInServer } from '../../server/stand-in-server';
import { DAY } from '../../server/world/orders';
import { canGiveBack } from '../../server/world/orders-records';
import { RAILWAY_PASSWORD } from '../../server/world/railway-accounts';
import { tap } from './app';
import { cardButton, openOrders, orderCard } from './orders';
import { addColleagues } from './passengers';
import { confirmChosenTrains, expectTrainList, tapSeat } from './train-list';
import { TrainSearch, searchTrains } from './train-search';

export const BOOK = 'TmcApiBookUrl-Train-Book';
export const CHANGE = 'TmcApiBookUrl-Train-ExchangeBook';

export interface TrainChoice extends TrainSearch {
  /** Colleagues, for a user who books for others. */
  passengers?: string[];
  seat?: string;
}

export const trainForm = (page: Page) =>
  page.locator('app-train-book-df, app-train-book, app-train-book_en').filter({ visible: true });

export const bookButton = (page: Page) => trainForm(page).locator('.ui-pay ion-button');

export const trainTotal = (page: Page) => trainForm(page).locator('.ui-pay .ui-price');

/** Goes from the open search page to a form that is ready to be filled in. */
export async function chooseTrain(page: Page, { passengers, seat, ...search }: TrainChoice = {}) {
  if (passengers) {
    await page.getByRole('button', { name: '添加乘客' }).click();
    await addColleagues(page, passengers);
  }
  await searchTrains(page, search);
  await expectTrainList(page);
  await tapSeat(page, seat);
  await confirmChosenTrains(page);
  await expect(bookButton(page).getByRole('button')).toBeEnabled();
}

export const bindingScreen = (page: Page) => page.locator('app-validate12306');

/** Logs in on the open binding screen. The name decides whether the stand-in server asks for more. */
export async function logInToRailway(page: Page, name: string) {
  const binding = bindingScreen(page);
  await binding.getByPlaceholder('请输入12306账号', { exact: true }).last().fill(name);
  await binding.getByPlaceholder('请输入12306账号的密码').last().fill(RAILWAY_PASSWORD);
  await tap(binding, '登录12306');
}

/** Begins the change of a ticket whose train leaves in a few days: from the order list to the search. Returns its order. */
export async function beginTrainChange(page: Page, server: StandInServer, parameters = {}) {
  const orders = await openOrders(page, server, 'lin', parameters);
  const order = orders.find(({ product, items }) => product === 'Train' && canGiveBack(items[0], Date.now() + 2 * DAY));
  if (!order) throw new Error('no ticket to change');
  await tap(page, '火车票');
  await cardButton(orderCard(page, order), '改签').click();
  await expect(page).toHaveURL(/#\/search-train/);
  return order;
}

/** Taps twice before the screen is drawn again. */
export const tapBookTwice = (page: Page) =>
  bookButton(page).evaluate((button: HTMLElement) => [button.click(), button.click()]);
