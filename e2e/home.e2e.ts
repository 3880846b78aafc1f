import { Page } from '@playwright/test';
import { sendMessage } from '../server/methods/messages';
import { DEMO_SMS_CODE } from '../server/world/sms-codes';
import { HOME_TAB, answerAlert, expectShown, openAs, shown, tap } from './support/app';
import { goBack } from './support/gestures';
import { field, logIn } from './support/login';
import { addColleagues } from './support/passengers';
import { expect, test } from './support/test';

const TRIPS = 'TmcApiHomeUrl-Home-TripList';
const NOTICE = '假期临近，热门航线请提前三天以上预订';

const tile = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const openTab = (page: Page, name: string) => page.getByRole('tab', { name }).click();
const banner = (page: Page) => page.getByRole('button', { name: '推广活动 1/' });

async function chooseLanguage(page: Page, entry: string, language: string) {
  await tap(page, entry);
  await page.getByRole('button', { name: language }).click();
  await expect(page.locator('ion-action-sheet')).toHaveCount(0);
}

test('a traveller uses the home tab, changes language and dark mode, and logs out', async ({ page, server }) => {
  await test.step('sees his tiles, next trip, notices and banners', async () => {
    await logIn(page, 'lin');
    await expect(page.getByRole('heading', { name: /林知远.*欢迎您/ })).toBeVisible();
    for (const name of ['机票', '酒店', '火车票', '用车', 'GP机票', '航班动态'])
      await expect(tile(page, name)).toBeVisible();
    const countdown = shown(page, /^将于.+秒后(起飞|出发)$/).first();
    await expect(countdown).not.toHaveText(await countdown.innerText());
    await expectShown(page, NOTICE);
    await expect(page.getByRole('button', { name: NOTICE })).toBeVisible();
    await expect(banner(page)).toBeVisible();
  });

  await test.step('gets fresh trips whenever he comes back', async () => {
    const before = server.api.sent(TRIPS).length;
    await tile(page, '火车票').click();
    await expect(page).toHaveURL(/#\/search-train/);
    await goBack(page);
    await expect.poll(() => server.api.sent(TRIPS).length).toBeGreaterThan(before);
  });

  await test.step('switches to English and back', async () => {
    await openTab(page, '我的');
    await expectShown(page, '账号: lin');
    await tap(page, '设置');
    await chooseLanguage(page, '语言设置', 'English');
    await expectShown(page, 'Settings');
    await goBack(page);
    await expectShown(page, 'Certificate management');
    await openTab(page, 'Home');
    await expect(tile(page, 'GP Flight')).toBeVisible();
    await openTab(page, 'My');
    await tap(page, 'Set up');
    await chooseLanguage(page, 'Language', '中文');
    await expectShown(page, '语言设置');
    await goBack(page);
    await expectShown(page, '证件管理');
    await openTab(page, '首页');
    await expect(tile(page, 'GP机票')).toBeVisible();
  });

  await test.step('keeps the dark mode over a reload', async () => {
    await openTab(page, '我的');
    await tap(page, '设置');
    await page.getByRole('switch', { name: '夜间模式' }).click();
    await expect(page.locator('body')).toHaveClass(/dark/);
    // The app shows the mode a moment before it is stored.
    await expect
      .poll(async () => JSON.stringify(await page.context().storageState({ indexedDB: true })))
      .toContain('preferance_mode');
    await page.reload();
    await expect(page.getByRole('switch', { name: '夜间模式' })).toBeChecked();
    await expect(page.locator('body')).toHaveClass(/dark/);
  });

  await test.step('logs out, and leaves nothing for the next user', async () => {
    await tap(page, '退出登录');
    server.api.hold(TRIPS);
    await logIn(page, 'chen');
    await expect(page.getByRole('heading', { name: /陈望舒.*欢迎您/ })).toBeVisible();
    await expect(page.getByText('林知远')).toHaveCount(0);
  });
});

test('the tiles do not move while the home tab loads, and a banner opens its page', async ({ page, server }) => {
  const releases = ['TmcApiHomeUrl-Banner-List', 'TmcApiHomeUrl-Cms-AgentNotice', TRIPS].map((method) =>
    server.api.hold(method),
  );
  await openAs(page, server, 'lin');
  await tile(page, 'GP机票').click({ trial: true });
  const place = await tile(page, '机票').boundingBox();
  releases.forEach((release) => release());
  await expectShown(page, NOTICE);
  await expectShown(page, '立即查看');
  expect(await tile(page, '机票').boundingBox()).toEqual(place);

  await banner(page).press('Enter');
  await expect(page).toHaveURL(/#\/open-url/);
  await page.getByRole('button', { name: '关闭' }).click();
  await expect(page).toHaveURL(HOME_TAB);
});

test('every booking from the home tab begins without passengers', async ({ page, server }) => {
  const passengers = page.locator('app-search-flight-df ion-header ion-button:has(ion-badge)');
  await openAs(page, server, 'zhou');
  await tile(page, '机票').click();
  await passengers.click();
  await addColleagues(page, ['林知远']);
  await expect(passengers).toHaveText('1');
  await goBack(page);
  await expect(passengers).toHaveCount(0);
  await tile(page, '机票').click();
  await expect(passengers).toHaveText('0');
});

test('a new message pops up on any page, but not during a dialog or after the logout', async ({ page, server }) => {
  const POP = 'ApiAccountUrl-Message-Pop';
  await page.clock.install();
  await openAs(page, server, 'lin', { path: 'account-setting' });
  sendMessage(server.world, '1001', '登机口变更', '<p>请前往 C12 登机。</p>');
  const toast = page.locator('app-message').getByRole('button', { name: /登机口变更.*请前往 C12 登机。/ });
  await expect(async () => {
    await page.clock.fastForward(15_000);
    await expect(toast).toBeVisible({ timeout: 2000 });
  }).toPass();
  await page.clock.fastForward(3000);
  await expect(toast).toBeHidden();

  const askedBefore = server.api.sent(POP).length;
  await tap(page, '语言设置');
  await expect(page.locator('ion-action-sheet')).toBeVisible();
  await page.clock.fastForward(15_000);
  await page.getByRole('button', { name: '取消' }).click();
  expect(server.api.sent(POP)).toHaveLength(askedBefore);

  await tap(page, '退出登录');
  await expect(page).toHaveURL(/#\/login/);
  const asked = server.api.sent(POP).length;
  await page.clock.fastForward(15_000);
  await field(page, '请输入密码').fill('x');
  expect(server.api.sent(POP)).toHaveLength(asked);
});

test('an agent sees the tiles and has the permissions of the chosen company', async ({ page, server }) => {
  await openAs(page, server, 'agent');
  for (const [company, hasGp] of [
    ['青岚科技有限公司', true],
    ['栖川设计事务所', false],
  ] as const) {
    if (!hasGp) await tap(page, '切换客户');
    await page.getByRole('searchbox').fill(company);
    await page.locator('app-select-customer').getByText(company).click();
    await expect(page.getByRole('heading', { name: company })).toBeVisible();
    await expect(tile(page, '航班动态')).toBeVisible();
    await expect(tile(page, 'GP机票')).toHaveCount(Number(hasGp));
  }
  await expect(tile(page, '用车')).toHaveCount(0);
  await tile(page, '酒店').click();
  await answerAlert(page, '您没有预订权限');
  await openTab(page, '我的');
  await expect(page.getByRole('button', { name: /消息\s*2/ })).toBeVisible();
});

test('a user without a company sees what to do, and can log out', async ({ page }) => {
  await logIn(page, 'guest');
  await expectShown(page, '请联系贵司人事，扫二维码完成相关认证');
  await tap(page, '设置');
  await tap(page, '退出登录');
  await logIn(page, 'lin');
  await expect(tile(page, '机票')).toBeVisible();
});

test('a link can demand a mobile number and a new password before anything else', async ({ page, server }) => {
  await openAs(page, server, 'lin', { IsForceBindMobile: 'true', IsForceModifyPassword: 'true' });
  await field(page, '手机号').fill('13900001234');
  await tap(page, '发送验证码');
  await expect.poll(() => server.api.sent('ApiPasswordUrl-Mobile-SendCode')).toHaveLength(1);
  await field(page, '短信验证码').fill(DEMO_SMS_CODE);
  await tap(page, '下一步');
  await answerAlert(page, '成功');
  await field(page, '请输入新密码').fill('Lantu2027!');
  await field(page, '请再次输入新密码').fill('Lantu2027!');
  await tap(page, '完成');
  await answerAlert(page, '密码修改成功');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await tile(page, '火车票').click();
  await expect(page).toHaveURL(/#\/search-train/);
});
