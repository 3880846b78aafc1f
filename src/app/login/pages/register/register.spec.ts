import { WechatHelper } from '@app/core/wechat/wechat-helper';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeShell, fakeUserAgent } from '@testing/fakes';
import { render, settle } from '@testing/render';
import { LoginMethod } from '../../login.models';
import { RegisterPage } from './register.page';

const REGISTER = 'ApiRegisterUrl-Home-RegisterMobile';

function openFilled() {
  const { component } = render(RegisterPage);
  Object.assign(component.form, { Mobile: '139', MobileCode: '1', Password: 'secret', SurePassword: 'secret' });
  component.consent?.answer(true);
  return component;
}

describe('RegisterPage', () => {
  it('registers once on a double tap, logs in with the number in the response and binds the device', async () => {
    const dialogs = fakeDialogs();
    fakeShell({ device: { model: 'Phone' }, hcp: { getUUID: (done) => done('phone') } });
    const api = fakeApi({
      [REGISTER]: () => ({ Mobile: '86139' }),
      [LoginMethod.Password]: () => ({ Id: '9', Ticket: 't' }),
    });
    const page = openFilled();
    page.form.SurePassword = 'sceret';
    await page.register();
    expect(dialogs.alerts).toEqual(['两次输入的密码不一致']);
    page.form.SurePassword = 'secret';
    await Promise.all([page.register(), page.register()]);
    await settle();
    expect(api.sent(REGISTER)).toHaveLength(1);
    expect(api.sent(LoginMethod.Password)).toEqual([{ Name: '86139', Password: 'secret', LoginType: 'App' }]);
    expect(api.sent('ApiPasswordUrl-Device-Bind')).toMatchObject([
      { Mobile: '86139', MobileCode: '1', DeviceName: 'Phone' },
    ]);
  });

  it.each([
    ['验证码错误', () => refusal('验证码错误'), false],
    ['注册失败，请稍后重试', () => refusal(), true],
    ['未收到服务器的答复，本次操作可能已经成功。请先核实，以免重复提交。', networkFailure, true],
  ])('alerts "%s"', async (text, answer, canRetryUnchanged) => {
    const dialogs = fakeDialogs();
    fakeApi({ [REGISTER]: answer });
    const page = openFilled();
    await page.register();
    expect([dialogs.alerts, page.isCodeOk]).toEqual([[text], canRetryUnchanged]);
  });

  it.each<[string, FakeMethod]>([
    ['网络错误', networkFailure],
    ['登录失败', () => ({ Id: '9' })],
  ])('asks the user to log in if the automatic login after the registration fails: %s', async (reason, answer) => {
    const dialogs = fakeDialogs();
    fakeApi({ [REGISTER]: () => ({}), [LoginMethod.Password]: answer });
    await openFilled().register();
    expect(dialogs.alerts).toEqual([`注册成功，但自动登录失败：${reason}。请直接登录。`]);
  });

  it('uses the profile and number from the mini program, and shows the fields again if there is no number', async () => {
    fakeDialogs();
    fakeUserAgent('MicroMessenger');
    vi.stubGlobal('__wxjs_environment', 'miniprogram');
    vi.spyOn(WechatHelper, 'navigateInMini').mockResolvedValue();
    const results = [
      '{"wechatminicode":"first","nickName":"远"}',
      undefined,
      '{"wechatminicode":"second","encryptedData":"data","iv":"iv"}',
    ];
    vi.spyOn(WechatHelper, 'checkStep').mockImplementation((_key, _api, done) => done(results.shift()));
    const api = fakeApi();
    const page = openFilled();
    await vi.waitFor(() => expect(results).toHaveLength(2));

    await page.useWechatMobile();
    expect(page.isGetWechatMiniMobile).toBe(false);
    await page.useWechatMobile();
    await page.register();
    expect(api.sent(REGISTER)).toMatchObject([
      { Nickname: '远', RegisterType: 'WechatMiniMobile', WechatMiniEncryptedData: 'data', WechatMiniCode: 'second' },
    ]);
  });
});
