import { Page } from '@playwright/test';
import { miniProgramSteps } from '../server/methods/wechat';
import { HOME_TAB, answerAlert, expectShown, openAs, tap } from './support/app';
import { pressBack } from './support/gestures';
import { acceptPrivacyPolicy, logIn } from './support/login';
import { cardButton, openOrders, orderCard, orderCards } from './support/orders';
import { choosePayWay, installWechat } from './support/payment';
import { installPhone, pressBackKey } from './support/shell';
import { expect, test } from './support/test';

for (const [way, goBack] of Object.entries<(page: Page) => Promise<unknown>>({
  'back arrow': (page) => page.getByRole('button', { name: '返回' }).click(),
  'back button': pressBackKey,
  'browser history': pressBack,
})) {
  test(`in the shell, going back by ${way} skips binding the device`, async ({ page, server }) => {
    await installPhone(page, server);
    await logIn(page, 'lin');
    await expect(page).toHaveURL(/#\/account-bind/);
    await page.getByRole('button', { name: '返回' }).click({ trial: true });
    await goBack(page);
    await expect(page).toHaveURL(HOME_TAB);
    await expect(page.getByRole('heading', { name: /林知远.*欢迎您/ })).toBeVisible();
  });
}

test('in the shell, a user who skips binding the device gets to the page of his link, with its parameters', async ({
  page,
  server,
}) => {
  await installPhone(page, server);
  await page.goto('/#/order-list?tabId=2');
  await logIn(page, 'lin');
  await tap(page, '跳过');
  await expect(page).toHaveURL(/#\/order-list_df\?tabId=2$/);
});

test.describe('in DingTalk', () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) DingTalk/7.0' });

  test('the code of the link logs a traveller in', async ({ page, server }) => {
    await page.goto('/?dingtalkcode=a%2Bb&tmcid=21');
    await tap(page, '钉钉登录');
    await expectShown(page, '请您阅读并同意以下条款');
    await tap(page, '同意');

    const recover = server.api.fail('ApiLoginUrl-Home-DingTalkLogin', { Status: false });
    await tap(page, '钉钉登录');
    await answerAlert(page, '登录失败');
    await expectShown(page, '登录失败');
    recover();

    await tap(page, '钉钉登录');
    await expect(page).toHaveURL(HOME_TAB);
    expect(server.api.sent('ApiLoginUrl-Home-DingTalkLogin').at(-1)).toEqual({ Code: 'a+b', LoginType: 'DingtalkH5' });
    await expect.poll(() => server.api.sent('ApiPasswordUrl-DingTalk-Check')).toEqual([{ SdkType: 'DingTalk' }]);
  });
});

test.describe("in WeChat's mini program", () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) MicroMessenger/8.0 miniProgram' });

  test('the mobile number that WeChat provides logs a traveller in', async ({ page, server }) => {
    await page.exposeFunction('navigateTo', ({ url }: { url: string }) => {
      const key = new URL(url, server.url).searchParams.get('key') ?? '';
      miniProgramSteps(server.world).set(key, JSON.stringify({ encryptedData: '13800001001', iv: 'iv' }));
    });
    // WeChat's own marker may come later than the login page.
    await page.addInitScript('wx = { miniProgram: window }');
    await page.goto('/?path=login');
    await expectShown(page, '使用微信手机号');
    await acceptPrivacyPolicy(page);
    await tap(page, '使用微信手机号');

    await expect(page).toHaveURL(HOME_TAB);
    expect(server.api.sent('ApiLoginUrl-Home-WechatMiniMobileLogin')).toEqual([
      { WechatMiniEncryptedData: '13800001001', WechatMiniEncryptedIv: 'iv', LoginType: 'WechatMini' },
    ]);
  });
});

const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15';

test.describe("in an iPhone's WeChat", () => {
  test.use({ userAgent: `${IPHONE} MicroMessenger/8.0` });

  test('a shared page does not contain the ticket or the open id of its link, and payments still use that id', async ({
    page,
    server,
  }) => {
    await installWechat(page, server, 'browser');
    const orders = await openOrders(page, server, 'lin', { wechatopenid: 'o-lin', source: 'portal' });
    const order = orderCard(page, orders.filter(({ product }) => product === 'Flight')[0]);
    // WeChat shares the address that was loaded, even if the app has removed parameters from it since.
    const loaded = await page.evaluate(() => performance.getEntriesByType('navigation')[0].name);
    expect(loaded).toBe(`${server.url}/?path=order-list&source=portal`);
    await expect(page.locator('link[rel=modulepreload][href^=login-]')).toHaveCount(0);

    await openAs(page, server, 'lin', { wechatopenid: 'o-other' });
    await expect(page.getByRole('tab', { name: '首页' })).toBeVisible();
    await page.goBack();
    await expect(order).toBeVisible();
    await page.reload();
    await cardButton(order, '去支付').click();
    await choosePayWay(page, '微信支付');
    await expect(order).toContainText('完成');
    expect(server.api.sent('TmcApiOrderUrl-Pay-Create')).toMatchObject([{ OpenId: 'o-lin' }]);
    expect(server.api.sent('/home/wechatjssdk').at(-1)).toEqual({ Url: btoa(loaded) });
  });

  test('a reload before the first page has opened does not lose the login', async ({ page, server }) => {
    const release = server.api.hold('ApiHomeUrl-Identity-Get');
    await page.goto(`/?ticket=${server.ticketOf('lin')}&path=order-list`);
    await expect.poll(() => server.api.sent('ApiHomeUrl-Identity-Get')).toHaveLength(1);
    await page.reload();
    await expect.poll(() => server.api.sent('ApiHomeUrl-Identity-Get')).toHaveLength(2);
    release();
    await expect(orderCards(page).first()).toBeVisible();
  });
});

test('on other platforms, the app does not load twice at the start', async ({ page, server }) => {
  let loads = 0;
  page.on('request', (request) => (loads += Number(request.isNavigationRequest())));
  const places = [IPHONE, `${IPHONE} DingTalk/7.0`, 'Mozilla/5.0 (Linux; Android 14) MicroMessenger/8.0'];
  for (const userAgent of places) {
    await page.addInitScript(
      (value) => Object.defineProperty(navigator, 'userAgent', { value, configurable: true }),
      userAgent,
    );
    await openAs(page, server, 'lin', { path: 'order-list', wechatopenid: 'o-lin' });
    await expect(orderCards(page).first()).toBeVisible();
  }
  expect(loads).toBe(places.length);
});
