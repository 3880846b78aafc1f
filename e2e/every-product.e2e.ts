import { allOrders } from '../server/world/orders-book';
import { answerAlert, expectShown, openAs, tap } from './support/app';
import { logIn } from './support/login';
import { products, tapBookThrice } from './support/products';
import { expect, test } from './support/test';

for (const product of products) {
  test.describe(product.name, () => {
    test.beforeEach(async ({ page, server }) => {
      await openAs(page, server, 'zhou');
      await expect(page).toHaveURL(/#\/tabs/);
      await product.fillForm(page);
    });

    test('a booking without a response is found in the order list and not sent again', async ({ page, server }) => {
      const ordersBefore = allOrders(server.world).length;
      server.api.intercept(product.bookMethod, (proceed) => proceed().then(() => 'http-error' as const));
      await tapBookThrice(product, page);
      await product.confirm?.(page);
      if (product.tellsToWait) await answerAlert(page, '您的订单正在预订');

      await expect(page).toHaveURL(/#\/(checkout-success|order-list)/);
      expect(server.api.sent(product.bookMethod)).toHaveLength(1);
      expect(allOrders(server.world)).toHaveLength(ordersBefore + 1);
    });

    test('a step back from a booking form that was reloaded leads home', async ({ page }) => {
      await expect(product.form(page)).toContainText(product.traveller);
      await page.reload();
      await expectShown(product.form(page), /^还没有选择/);
      await page.goBack();
      await expectShown(page, '首页');
    });

    // After a new login the app returns to the same page. It skips the home tab, which would clear the choices of every product.
    test('a login after the session has expired shows an empty booking form that leads to the search', async ({
      page,
      server,
    }) => {
      await expect(product.form(page)).toContainText(product.traveller);
      // The tickets expire only now. If a lookup of the form were refused, the login page would open without a message.
      server.api.intercept(product.bookMethod, (proceed) => {
        server.voidTickets();
        return proceed();
      });
      await tapBookThrice(product, page);
      await product.confirm?.(page);
      await answerAlert(page, '登录已失效');
      const requestsBefore = server.api.requests.length;
      await logIn(page, 'zhou');

      await expectShown(product.form(page), /^还没有选择/);
      await expect(page.locator('body')).not.toContainText(product.traveller);
      const sent = server.api.requests.slice(requestsBefore).map(({ data }) => data);
      const stored = await page.context().storageState({ indexedDB: true });
      expect(JSON.stringify([sent, stored])).not.toMatch(product.traveller);

      await tap(page, '重新选择');
      await expect(page).toHaveURL(/#\/search-/);
      await page.goBack();
      await expect(page).toHaveURL(/#\/tabs/);
    });
  });
}
