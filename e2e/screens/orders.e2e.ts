import { expectShown, goTo, openAsAgent, tap } from '../support/app';
import { pressBack } from '../support/gestures';
import { closePrices, goToSample, openPrices } from '../support/order-detail';
import { cardButton, openOrders, orderCards } from '../support/orders';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the order list is accessible',
  checkScreens({
    list: (page, server) => openOrders(page, server, 'lin'),
    search: async (page) => {
      await page.getByRole('button', { name: '搜索订单' }).click();
      await expect(page.getByRole('dialog', { name: /./ })).toBeVisible();
    },
    'ways to pay': async (page) => {
      await pressBack(page);
      await cardButton(orderCards(page), '去支付').first().click();
      await expect(page.getByRole('dialog', { name: /支付/ })).toBeVisible();
    },
  }),
);

test(
  'the checkout page is accessible',
  checkScreens({
    checkout: async (page, server) => {
      const [{ id }] = await openOrders(page, server, 'lin');
      await goTo(page, `checkout-success?tabId=1&orderId=${id}&cityCode=3101&cityName=上海`);
      await expectShown(page, '上海精品酒店推荐');
    },
  }),
);

test(
  'the order page is accessible',
  checkScreens({
    flight: async (page, server) => {
      await openAsAgent(page, server);
      await goToSample(page, server, 'Flight');
    },
    prices: (page) => openPrices(page),
    hotel: async (page, server) => {
      await closePrices(page);
      await goToSample(page, server, 'Hotel');
    },
    notice: async (page) => {
      await tap(page, '发送短信');
      await expect(page.getByPlaceholder('短信内容')).toHaveValue(/./);
    },
  }),
);

test(
  'the English order page is accessible',
  checkScreens({
    train: async (page, server) => {
      await openOrders(page, server, 'lin', { style: 'en' });
      await goToSample(page, server, 'Train');
      await page.getByRole('tab').last().click();
      await expectShown(page, 'Train number information');
    },
  }),
);
