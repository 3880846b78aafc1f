import { ID_NUMBER, acceptAgreement, enterCode, fillIdCard, pickPhoto, press } from './support/account';
import { HOME_TAB, answerAlert, expectShown, goTo, openAs, shown, tap } from './support/app';
import { swipeLeft } from './support/gestures';
import { field, logIn } from './support/login';
import { installPhone } from './support/shell';
import { expect, test } from './support/test';

const ASKS_FOR_NAME = '请确认您的证件姓名';

test('a failed request for the documents offers a retry and does not ask for new ones', async ({ page, server }) => {
  const recover = server.api.fail('TmcApiHomeUrl-Credentials-List');
  await openAs(page, server, 'lin', { path: 'confirm-information' });
  await expectShown(page, '点击重试');
  await expect(page.getByText('请维护')).toHaveCount(0);
  recover();
  await tap(page, '点击重试');
  await expect(page).toHaveURL(HOME_TAB);
});

test('a document can be added, changed and deleted, and its number never appears in the URL', async ({
  page,
  server,
}) => {
  const addresses: string[] = [];
  page.on('framenavigated', (frame) => addresses.push(frame.url()));
  await openAs(page, server, 'lin', { path: 'member-credential-list' });
  await press(page, '添加证件');
  await fillIdCard(page);
  await press(page, '保存');
  await answerAlert(page, '请阅读并同意以下内容');
  await acceptAgreement(page);
  await press(page, '保存');
  await answerAlert(page, ASKS_FOR_NAME);

  await page.getByRole('heading', { name: '方予白' }).click();
  await press(page, '修改信息');
  await page.locator('input[name=Number]').fill('440524188001010014');
  await press(page, '返回');
  await answerAlert(page, '修改尚未保存', '取消');
  await acceptAgreement(page);
  await press(page, '修改信息');
  await answerAlert(page, ASKS_FOR_NAME);
  await expectShown(page, '4405**********0014');

  await press(page, '删除证件');
  await answerAlert(page, '确定删除');
  await expect(page).toHaveURL(/member-credential-list/);
  await expect(page.getByRole('heading', { name: '方予白' })).toHaveCount(0);
  expect(addresses.join()).not.toContain(ID_NUMBER);

  await page.locator('.document').first().click();
  await press(page, '修改信息');
  await page.reload();
  await expectShown(page, '添加证件');
});

test('a self-booker adds a document in English', async ({ page, server }) => {
  await openAs(page, server, 'lin', { style: 'en', path: 'member-credential-list' });
  await press(page, '添加证件');
  await fillIdCard(page);
  await acceptAgreement(page);
  await press(page, 'Save');
  await answerAlert(page, ASKS_FOR_NAME);
  await page.getByRole('heading', { name: '方予白' }).click();
  await expectShown(page, ID_NUMBER);
});

test('the e-mail address is changed in two steps, and a device is removed only when the server agrees', async ({
  page,
  server,
}) => {
  await openAs(page, server, 'lin', { path: 'account-security' });
  await tap(page, '邮箱');
  await tap(page, '更换邮箱');
  await enterCode(page, '请输入验证码');
  await press(page, '下一步');
  await expectShown(page, '绑定邮箱');
  await field(page, '邮箱地址').fill('new@client21.example');
  await enterCode(page, '请输入验证码');
  await press(page, '绑定');
  await answerAlert(page, '邮箱绑定成功');
  await expectShown(page, 'new@client21.example');
  expect(server.api.sent('ApiPasswordUrl-Email-Action')).toMatchObject([{ Action: 'Check' }, { Action: 'Bind' }]);

  await tap(page, '设备管理');
  await press(page, '编辑');
  const remove = page.locator('ion-item', { hasText: '办公室的平板' }).getByText('删除');
  const recover = server.api.fail('ApiPasswordUrl-Device-Remove', { Status: false, Message: '暂时无法删除' });
  await remove.click();
  await answerAlert(page, '暂时无法删除');
  recover();
  await swipeLeft(page, shown(page, '办公室的平板'));
  await expectShown(page, '编辑');
  await page.locator('ion-item-sliding', { hasText: '办公室的平板' }).locator('ion-item-option').click();
  await expect(shown(page, '办公室的平板')).toHaveCount(0);
});

test('in the shell, a device is bound once, and a retry repeats only the failed step', async ({ page, server }) => {
  await installPhone(page, server);
  const DEVICE = 'ApiPasswordUrl-Device-Bind';
  const undo = server.api.fail('ApiPasswordUrl-Device-Check', { Status: true, Data: { Mobile: '13800001001' } });
  await logIn(page, 'lin');
  await enterCode(page, '短信验证码');
  undo();
  const recover = server.api.fail(DEVICE, { Status: false, Message: '请稍后再试' });
  await press(page, '下一步');
  await answerAlert(page, '请稍后再试');
  recover();
  await press(page, '下一步');
  await answerAlert(page, '绑定成功');
  await expect(page).toHaveURL(HOME_TAB);
  expect([DEVICE, 'ApiPasswordUrl-Mobile-Bind'].map((method) => server.api.sent(method).length)).toEqual([2, 1]);

  await goTo(page, 'account-setting');
  await tap(page, '退出登录');
  await logIn(page, 'lin');
  await expect.poll(() => server.api.sent('ApiPasswordUrl-Device-Check')).toHaveLength(2);
  await expect(page).toHaveURL(HOME_TAB);
});

test.describe("in WeChat's browser", () => {
  test.use({ userAgent: 'Mozilla/5.0 (Linux; Android 14) MicroMessenger/8.0' });

  test('the account is bound after a tap, but not by a link alone', async ({ page, server }) => {
    await page.addInitScript(
      'wx = { miniProgram: { getEnv: (tell) => tell({}) }, config() {}, ready() {}, error() {} }',
    );
    await openAs(page, server, 'zhou', { path: 'account-wechat' });
    await press(page, '绑定微信');
    await expectShown(page, '周明漪的微信');

    await page.reload();
    await expectShown(page, '周明漪的微信');
    await expect(page.locator('ion-alert')).toHaveCount(0);
    await openAs(page, server, 'zhou', { path: 'account-wechat', wechatcode: 'a-strangers-code' });
    await answerAlert(page, '是否绑定', '取消');
    expect(server.api.sent('ApiPasswordUrl-Wechat-Bind')).toHaveLength(1);
  });
});

test('a large photo is scaled down to an avatar', async ({ page, server }) => {
  const hasFetchedCropper = () =>
    page.evaluate(async () => {
      const scripts = performance.getEntriesByType('resource').filter(({ name }) => name.endsWith('.js'));
      const texts = await Promise.all(scripts.map(async ({ name }) => (await fetch(name)).text()));
      return texts.some((text) => text.includes('cropper-crop-box'));
    });
  await page.addInitScript(() => performance.setResourceTimingBufferSize(5000));
  await openAs(page, server, 'lin', { path: 'tabs/my' });
  await page.getByRole('heading', { name: '林知远' }).click();
  await expectShown(page, '员工工号');
  expect(await hasFetchedCropper()).toBe(false);
  await pickPhoto(page);
  await press(page, '旋转');
  expect(await hasFetchedCropper()).toBe(true);
  await press(page, '完成');
  await expect(page.locator('app-member-detail img')).toHaveJSProperty('naturalWidth', 400);
  await expect(page.locator('app-crop-avatar')).toHaveCount(0);
  await press(page, '返回');
  await expect(page.locator('app-my .avatar img')).toHaveJSProperty('naturalHeight', 400);
});

test('the invitation form keeps its input while department and country are picked', async ({ page, server }) => {
  await openAs(page, server, 'guest');
  await goTo(page, 'hr-invitation?hrid=11&number=E9&gender=女');
  await page.getByRole('textbox', { name: '姓名:' }).fill('顾行舟');
  await tap(page, '组织架构:');
  await page.getByRole('button', { name: '下级' }).first().click();
  await tap(page, '华东研发部');
  await tap(page, '国家:');
  await page.getByRole('searchbox').fill('JP');
  await tap(page, /\(JP\)/);
  await press(page, '立即申请');
  await answerAlert(page, '申请成功！');
  await answerAlert(page, '请重新登录');
  expect(server.api.sent('HrApiUrl-Invitation-Add')).toMatchObject([
    { HrId: '11', Name: '顾行舟', Gender: 'F', OrganizationName: '华东研发部', CountryCode: 'JP', Birthday: '' },
  ]);
});

test('after a reload, the invitation form keeps its input', async ({ page, server }) => {
  await openAs(page, server, 'guest');
  await goTo(page, 'hr-invitation?hrid=11&number=E9&gender=女&countriesId=1&countriesName=中国');
  await page.getByRole('textbox', { name: '姓名:' }).fill('顾行舟');
  await tap(page, '国家:');
  await page.getByRole('searchbox').fill('JP');
  await tap(page, /\(JP\)/);
  await tap(page, '组织架构:');
  await expect(page).toHaveURL(/hr-invitation-search/);
  await page.reload();
  await expectShown(page, '日本');
  await press(page, '立即申请');
  await answerAlert(page, '申请成功！');
  expect(server.api.sent('HrApiUrl-Invitation-Add')).toMatchObject([
    { Name: '顾行舟', Number: 'E9', CountryCode: 'JP' },
  ]);
});
