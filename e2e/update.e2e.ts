import { readFileSync, readdirSync, statSync } from 'node:fs';
import { join, sep } from 'node:path';
import { hotUpdateOf, offeredUpdate } from '../server/world/updates';
import { answerAlert, expectShown, goTo, openAs } from './support/app';
import { installPhone, startPageInShell } from './support/shell';
import { expect, test } from './support/test';
import { holdAt, offerVersion } from './support/update';

const RECORD = 'ServiceVersionUrl-Home-Index';
const BUILD = 'dist/app/browser';

function builtFiles() {
  const names = readdirSync(BUILD, { recursive: true, encoding: 'utf8' });
  const files = names.filter((name) => statSync(join(BUILD, name)).isFile());
  const built = files.map((name) => [name.replaceAll(sep, '/'), readFileSync(join(BUILD, name))]);
  return { ...Object.fromEntries(built), 'index.html': Buffer.from(startPageInShell()) };
}

test('after a hot update, the app runs from the update folder, even after a restart', async ({ page, server }) => {
  const phone = await installPhone(page, server);
  const folder = '/__cdvfile_files__/update/www_1_2_5/www/';
  offerVersion(server, '1.2.5', { UpdateDescriptions: ['<b>更快</b>', '更稳'] });
  offeredUpdate(server.world).zip = hotUpdateOf(builtFiles());
  const fetched: string[] = [];
  page.on('response', (response) => {
    const { pathname } = new URL(response.url());
    const isFromFolder = response.frame().url().includes(folder);
    if (pathname.endsWith('.zip') || (isFromFolder && /\.(js|css|woff2)$|\/assets\//.test(pathname))) {
      fetched.push(`${response.status()} ${pathname}`);
    }
  });

  const goOn = holdAt(phone, 'saveHcpPath');
  await openAs(page, server, 'lin');
  await answerAlert(page, '<b>更快</b>;更稳', '更新');
  await expect(page.locator('app-update-comp')).toHaveText(/正在初始化\.\.\.\s*100\.00%/);
  await expect(page.locator('ion-app > ion-router-outlet')).toHaveAttribute('inert');
  goOn();
  await page.waitForURL(`**${folder}index.html#/tabs/**`);
  const expectFetched = (kind: RegExp) => expect.poll(() => fetched).toContainEqual(expect.stringMatching(kind));
  // The home tab loads such a file with the pictures of its hotels, which come last.
  await expectFetched(/\/assets\//);
  await goTo(page, 'search-flight');
  await expect(page.locator('ion-router-outlet > .ion-page').last()).toContainText('单程');
  await page.evaluate(() => document.fonts.load('600 16px Barlow'));
  const fromElsewhere = fetched.filter((line) => !line.startsWith(`200 ${folder}`));
  expect(fromElsewhere).toEqual(['200 /releases/www.zip', '200 /cordova.js']);
  await expectFetched(/\.woff2$/);

  phone.restart();
  await page.goto('/', { waitUntil: 'commit' });
  await page.waitForURL(`**${folder}index.html#/tabs/**`);
  await expect(page.locator('app-update-comp')).toBeAttached();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  expect(fetched.filter((line) => line.endsWith('.zip'))).toHaveLength(1);
});

test('a mandatory app package is downloaded and passed to the installer before the login', async ({ page, server }) => {
  const phone = await installPhone(page, server);
  offerVersion(server, '1.3.0', { Ignore: false });
  await page.goto('/');
  await answerAlert(page, 'App 下载完毕，立即安装更新？');
  await expect.poll(() => phone.handedOver).toEqual(['update/1_3_0.apk']);
  expect(server.api.requests.find(({ method }) => method === RECORD)).toMatchObject({
    data: { Name: 'com.lantu.travel.android' },
    fields: { type: 'loadjson', Ticket: '' },
  });
});

test('the first start offers the WeChat login as soon as the version record allows it', async ({ page, server }) => {
  await installPhone(page, server);
  await page.addInitScript(() => Object.assign(window, { wechat: { isWXAppInstalled: async () => true } }));
  const answer = server.api.hold(RECORD);
  await page.goto('/');
  await page.getByPlaceholder('请输入密码').and(page.locator('input')).click();
  await expect(page.getByText('第三方登录')).toHaveCount(0);
  answer();
  await expectShown(page, '第三方登录');
});

test('in a browser, the app neither checks for updates nor loads the code for them', async ({ page, server }) => {
  const scripts: string[] = [];
  page.on('request', (request) => request.resourceType() === 'script' && scripts.push(request.url()));
  await openAs(page, server, 'lin');
  await expect(page.locator('app-trip-slides')).toBeVisible();
  const code = scripts.filter((url) => url.endsWith('.js')).map((url) => join(BUILD, new URL(url).pathname));
  expect(code.filter((file) => /saveHcpPath|app-update-comp/.test(readFileSync(file, 'utf8')))).toEqual([]);
  expect(server.api.sent(RECORD)).toEqual([]);
});
