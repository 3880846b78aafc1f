import { ordersOf } from '../server/world/orders-book';
import { sessions } from '../server/world/accounts';
import { createPayment, payAtProvider } from '../server/world/payments';
import { expectShown, goTo, openAs, tap } from './support/app';
import { expect, test } from './support/test';

test('the checkout page shows when a late payment has arrived, and links to the orders', async ({ page, server }) => {
  await openAs(page, server, 'lin', { path: 'product-list' });
  await expectShown(page, '火车票');
  const [session] = sessions(server.world).values();
  const [unpaid] = ordersOf(server.world, session);

  await goTo(page, `checkout-success?tabId=1&isCheckPay=true&orderId=${unpaid.id}&cityCode=3101&cityName=上海`);
  await expectShown(page, /尚未支付/);
  await expectShown(page, '上海精品酒店推荐');
  payAtProvider(server.world, createPayment(server.world, session, { OrderId: unpaid.id, Type: '6' }).number);
  await expectShown(page, /正在预订/);

  await tap(page, '跳转订单列表');
  await expect(page).toHaveURL(/order-list_df\?tabId=1/);
});
