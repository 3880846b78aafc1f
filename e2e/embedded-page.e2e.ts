import { Locator, Page } from '@playwright/test';
import { HOME_TAB, answerAlert, dayFromNow, expectShown, goTo, openAs, tap } from './support/app';
import { cabinsPage, flightsWithAllCabins, openCabinsOf } from './support/flight-choice';
import { searchFlights } from './support/flight-search';
import { pressBack, pressBackAndStay, shownFrame } from './support/gestures';
import { hotelPage, openHotel, showHotelHeader } from './support/hotel-detail';
import { field, logIn } from './support/login';
import { expect, test } from './support/test';

const control = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

const followLink = (page: Page, url: string, more: Record<string, string> = {}) =>
  goTo(page, `open-url?${new URLSearchParams({ url, title: 'Page', ...more })}`);

async function openWebPage(page: Page, url: string, more?: Record<string, string>) {
  await followLink(page, url, more);
  await expect(control(page, '关闭')).toBeVisible();
}

test('the privacy policy opens from the login page, which keeps what was typed', async ({ page }) => {
  await page.goto('/');
  const name = field(page, '请输入用户名/手机号');
  await name.fill('lin');
  await tap(page, '《隐私政策》');
  await expectShown(page, '隐私政策');
  await expect((await shownFrame(page)).getByText('我们收集的信息')).toBeVisible();
  await control(page, '关闭').click();
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(name).toHaveValue('lin');
});

test('a link cannot make the app send the ticket to an embedded page as its language', async ({ page, server }) => {
  await page.goto('/?ticketName=language');
  await logIn(page, 'lin');
  await expect(page).toHaveURL(HOME_TAB);
  await openWebPage(page, `${server.url}/framed.html`);
  await expect(page.locator('iframe')).toHaveAttribute('src', `${server.url}/framed.html?opentype=iframe&lang=cn`);
});

test.describe('logged in', () => {
  test.beforeEach(async ({ page, server }) => {
    await openAs(page, server, 'lin');
    await expect(page).toHaveURL(HOME_TAB);
  });

  test('an embedded page opens a modal, refreshes, offers a download and closes itself', async ({ page, server }) => {
    await openWebPage(page, `${server.url}/framed.html`);
    const frame = await shownFrame(page);
    await frame.getByText('查看明细').click();
    await expect(page.locator('ion-modal iframe')).toBeVisible();
    await (await shownFrame(page)).getByRole('button', { name: '保存' }).click();
    await control(page, '关闭').click();
    await expect(frame.getByText('列表已刷新 1 次')).toBeVisible();

    const browserTab = page.context().waitForEvent('page');
    await frame.getByText('下载附件').click();
    await browserTab;
    await expectShown(page, '已交给浏览器下载');
    await control(page, '返回').click();

    await control(page, '更多').click();
    await tap(page, '重新加载页面');
    await expect(frame.getByText('列表已刷新 0 次')).toBeVisible();

    await frame.getByText('完成').click();
    await expect(page).toHaveURL(HOME_TAB);
  });

  test('a picture that an embedded page opens is shown in the image viewer', async ({ page, server }) => {
    const body = '<svg xmlns="http://www.w3.org/2000/svg" width="4" height="3"><circle cx="2" cy="1.5" r="1"/></svg>';
    await page.route('**/receipt.png*', (route) => route.fulfill({ contentType: 'image/svg+xml', body }));
    await openWebPage(page, `${server.url}/framed.html`);
    await (
      await shownFrame(page)
    )
      .getByText('查看明细')
      .evaluate(() => parent.postMessage({ type: 'openmodal', url: `${location.origin}/receipt.png` }, '*'));
    const picture = page.locator('ion-modal').getByAltText('图片');
    await expect(picture).toHaveAttribute('src', /receipt/);
    await picture.click();
    await expect(page.locator('ion-modal')).toHaveCount(0);
  });

  test('an embedded page can prevent going back, but other windows cannot allow it', async ({ page, server }) => {
    await openWebPage(page, `${server.url}/framed.html`);
    const frame = await shownFrame(page);
    await frame.getByLabel('有未保存的修改').check();
    await page.evaluate(() => window.postMessage({ type: 'back', isBack: true }, '*'));
    await pressBackAndStay(page);

    await frame.getByLabel('有未保存的修改').uncheck();
    await pressBack(page);
    await expect(page.locator('app-open-url')).toHaveCount(0);
    await expect(page).toHaveURL(HOME_TAB);
  });

  for (const [way, finish] of Object.entries({
    'by a button on its page': async (page: Page) => (await shownFrame(page)).getByText('完成').click(),
    'by the back button': async (page: Page) => {
      await shownFrame(page);
      await pressBack(page);
    },
  })) {
    test(`a task from a link that is closed ${way} leads to the task list, and from there back to the home tab`, async ({
      page,
      server,
    }) => {
      await openWebPage(page, `${server.url}/framed.html`, { goPath: 'approval-task' });
      await finish(page);
      await expect(page).toHaveURL(/#\/approval-task/);
      await expect(page.locator('iframe')).toHaveCount(0);
      await page.goBack();
      await expect(page).toHaveURL(HOME_TAB);
    });
  }

  test('an embedded page that does not respond can be closed', async ({ page, server }) => {
    await openWebPage(page, `${server.url}/missing.html`, { isHideTitle: 'true' });
    await pressBackAndStay(page);
    // The page has a second to answer.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1000)));
    await pressBack(page);
    await expect(page.locator('app-open-url')).toHaveCount(0);
    await expect(page).toHaveURL(HOME_TAB);
  });

  test('a javascript: address is never embedded', async ({ page }) => {
    await openWebPage(page, encodeURIComponent('javascript:parent.document.title="taken"'));
    await expect(page.locator('iframe')).toHaveCount(0);
    await control(page, '关闭').click();
    await expect(page).toHaveURL(HOME_TAB);
  });

  test('a link to an external page asks for confirmation', async ({ page, server }) => {
    await page.route('http://outside.example/**', (route) => route.fulfill({ body: 'outside' }));
    const link = { path: 'open-url', url: 'http://outside.example/login' };
    await openAs(page, server, 'lin', link);
    await answerAlert(page, '即将打开外部网站 outside.example', '取消');
    await expect(page).toHaveURL(HOME_TAB);
    await expect(page.locator('iframe')).toHaveCount(0);

    await openAs(page, server, 'lin', link);
    await answerAlert(page, 'outside.example');
    await expect((await shownFrame(page)).getByText('outside')).toBeVisible();
  });

  test('no link, embedded page or message logs in another screen without asking', async ({ page, server }) => {
    const address = `${server.url}/home/setidentity?key=stranger`;
    const handOvers: string[] = [];
    page.context().on('request', (request) => request.url().includes('key=stranger') && handOvers.push(request.url()));
    const refuse = () => answerAlert(page, '以您的身份登录', '取消');

    await followLink(page, address);
    await refuse();
    await expect(page).toHaveURL(HOME_TAB);

    await openWebPage(page, `${server.url}/framed.html`);
    const button = (await shownFrame(page)).getByText('查看明细');
    for (const message of [
      { type: 'openmodal', url: address },
      { type: 'openmodal', url: `${address}&picture=.png` },
      { type: 'download', url: address, name: 'a.pdf' },
    ]) {
      await button.evaluate((_, data) => parent.postMessage(data, '*'), message);
      await refuse();
    }

    const Detail = `<img src="${address}"><video src="${address}"></video><a href="${address}">领取</a>`;
    await goTo(page, `message-detail?message=${encodeURIComponent(JSON.stringify({ Detail }))}`);
    await tap(page, '领取');
    await refuse();
    expect(handOvers).toEqual([]);
  });

  test('an external page can neither access the app nor replace it', async ({ page, browserErrors }) => {
    const body = `
      <button onclick="attempt(() => parent.localStorage); attempt(() => (top.location = '/elsewhere'))">Go</button>
      <script>const attempt = (act) => { try { act(); } catch { document.body.append('refused;'); } };</script>`;
    await page.route('http://outside.example/**', (route) => route.fulfill({ contentType: 'text/html', body }));
    await followLink(page, 'http://outside.example/');
    await answerAlert(page, 'outside.example');
    const frame = await shownFrame(page);
    await frame.getByRole('button').click();
    await expect(frame.getByText('refused;refused;')).toBeVisible();
    await expect.poll(() => browserErrors.splice(0)).toEqual([expect.stringContaining('sandboxed')]);
    await expect(page).toHaveURL(/open-url/);
  });

  test('the Tab key stays in the menu of an embedded page, and in a modal above it', async ({ page, server }) => {
    await openWebPage(page, `${server.url}/framed.html`);
    await (await shownFrame(page)).getByText('查看明细').click();
    const modals = page.locator('ion-modal:has(iframe)');
    await expect(modals).toBeVisible();
    const detail = await shownFrame(page);
    // A screen reader sends no other event than the click.
    await modals.getByRole('button', { name: '更多' }).dispatchEvent('click');
    await expect(page.getByRole('dialog', { name: '更多' })).toBeFocused();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Shift+Tab');
    await expect(modals.getByRole('button', { name: '取消' })).toBeFocused();

    await detail.locator('body').evaluate(() => parent.postMessage({ type: 'openmodal', url: location.href }, '*'));
    await expect(modals).toHaveCount(2);
    await modals.last().getByRole('button', { name: '更多' }).focus();
    await page.keyboard.press('Shift+Tab');
    await expect(modals.last().locator(':focus')).toBeVisible();
    await modals.last().getByRole('button', { name: '关闭' }).focus();
    await page.keyboard.press('Escape');
    await expect(modals).toHaveCount(1);
  });

  test('going back closes the modal of an embedded page first', async ({ page, server }) => {
    await openWebPage(page, `${server.url}/framed.html`);
    await (await shownFrame(page)).getByText('查看明细').click();
    await expect(page.locator('ion-modal iframe')).toBeVisible();
    await pressBack(page);
    await expect(page.locator('ion-modal')).toHaveCount(0);
    await expect(page).toHaveURL(/open-url/);
    await pressBack(page);
    await expect(page).toHaveURL(HOME_TAB);
  });

  test("a link in a hotel's description or a fare's rules opens above the page", async ({ page, server }) => {
    const linkFirst = (method: string, text: string) =>
      server.api.intercept(method, async (proceed) => {
        const answer = JSON.stringify(await proceed());
        return JSON.parse(answer.replaceAll(text, `<a href='${server.url}/privacy.html'>详细说明</a>${text}`));
      });
    const expectOpensAbove = async (place: Locator) => {
      await tap(place, '详细说明');
      await expect((await shownFrame(page)).getByText('我们收集的信息')).toBeVisible();
      await control(page, '关闭').click();
      await expect(page.locator('iframe')).toHaveCount(0);
      await expect(place).toBeVisible();
    };

    linkFirst('TmcApiHotelUrl-Home-Detail', '酒店位于');
    await openHotel(page);
    await showHotelHeader(page);
    await hotelPage(page).locator('ion-segment-button', { hasText: '酒店信息' }).click();
    await expectOpensAbove(hotelPage(page));

    // Some fares contain their rules. For others, the app requests the rules.
    linkFirst('TmcApiFlightUrl-Home-Detail', '改期：');
    linkFirst('TmcApiBookUrl-Flight-GetTravelNDCFlightCabinRuleResult', '改期：');
    const date = dayFromNow(7);
    await goTo(page, 'search-flight');
    await searchFlights(page, { date });
    await openCabinsOf(page, flightsWithAllCabins(date)[0]);
    await cabinsPage(page).getByText('退改签政策详情').first().click();
    await expectOpensAbove(page.locator('ion-popover'));
  });
});
