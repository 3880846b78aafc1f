import { answerAlert, expectShown, goTo, openAs, tap } from '../support/app';
import { acceptPrivacyPolicy, field, solveCaptcha } from '../support/login';
import { checkScreens } from '../support/screens';
import { expect, test } from '../support/test';

test(
  'the login is accessible',
  checkScreens({
    login: async (page) => {
      await page.goto('/');
      await field(page, '请输入用户名/手机号').fill('lin');
      await field(page, '请输入密码').fill('wrong');
      await acceptPrivacyPolicy(page);
    },
    captcha: async (page) => {
      await page.getByRole('button', { name: '登录', exact: true }).click();
      await expect(page.getByRole('dialog', { name: '安全验证' })).toBeFocused();
      await page.keyboard.press('Shift+Tab');
      await expect(page.locator('app-login ion-content:focus-within')).toHaveCount(0);
    },
    refusal: async (page) => {
      await solveCaptcha(page);
      await expectShown(page.locator('ion-alert'), '用户名或密码错误');
    },
    registration: async (page) => {
      await answerAlert(page, '用户名或密码错误');
      await tap(page, /注册/);
      await expect(page.locator('app-register input').first()).toBeVisible();
    },
  }),
);

test(
  'the home page is accessible',
  checkScreens({
    home: async (page, server) => {
      await openAs(page, server, 'lin');
      await expect(page.locator('app-trip-slides')).toBeVisible();
    },
    products: async (page) => {
      await goTo(page, 'product-list');
      // The home page lists the products, too.
      await expect(page.getByRole('heading', { name: '我的订单' })).toBeVisible();
    },
  }),
);
