import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { CancelledError } from '@app/core/async/cancelled-error';
import { delay } from '@app/core/async/timers';
import { WechatHelper } from '@app/core/wechat/wechat-helper';
import { FakeMethod, envelope, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeShell, fakeUserAgent, logInAs } from '@testing/fakes';
import { runInZone, render, settle } from '@testing/render';
import { LoginMethod } from '../../login.models';
import { LoginService } from '../../login.service';
import { LoginEnPage } from './login-en.page';
import { LoginPage } from './login.page';

const identity = { Id: '1001', Ticket: 'ticket' };
const expectPage = (url: string) => vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(url));

describe('LoginPage', () => {
  it('does not send the fields of the previous login method', async () => {
    fakeDialogs();
    const api = fakeApi({ [LoginMethod.Mobile]: () => ({ Id: '1001' }) });
    const { component } = render(LoginEnPage);
    // A keyboard suggestion ends with a space.
    Object.assign(component.form, { Name: 'lin ', Password: 'secret', Mobile: '138', MobileCode: '1' });
    await component.onLoginButton();
    await component.onSlideEvent(true);
    component.chooseWay('mobile');
    await component.onLoginButton();
    expect(api.sent(LoginMethod.Password)).toEqual([{ Name: 'lin', Password: 'secret', LoginType: 'H5' }]);
    expect(api.sent(LoginMethod.Mobile)).toEqual([{ Mobile: '138', Code: '1', Password: '', LoginType: 'H5' }]);
    // Without a ticket, the user is not logged in.
    expect([component.message, component.form.MobileCode]).toEqual(['登录失败', '1']);
  });

  it('removes the spaces from a pasted code, and does not handle a paste into other fields', () => {
    const { component, element } = render(LoginPage);
    const paste = () => {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text', ' 123 456 ');
      const event = new ClipboardEvent('paste', { clipboardData, cancelable: true });
      element.querySelectorAll('input').forEach((field) => field.dispatchEvent(event));
      return event.defaultPrevented;
    };
    expect(paste()).toBe(false);
    runInZone(() => component.chooseWay('mobile'));
    expect(paste()).toBe(true);
    expect(component.form).toMatchObject({ Mobile: '', MobileCode: '123456' });
  });

  it('suggests the name of the last successful login', async () => {
    fakeDialogs();
    const answers = [identity, refusal('密码错误')];
    fakeApi({ [LoginMethod.Password]: () => answers.shift() });
    for (const Name of ['138 0000 1001', 'lim']) {
      const { component } = render(LoginEnPage);
      Object.assign(component.form, { Name, Password: 'secret' });
      await component.onLoginButton();
      await component.onSlideEvent(true);
    }
    expect(render(LoginEnPage).component.form.Name).toBe('13800001001');
  });

  it.each<[string, FakeMethod, string]>([
    ['', () => null, '请输入手机号码'],
    ['138', () => envelope({ Status: true, Message: '已发送至 138' }), '已发送至 138'],
    ['138', networkFailure, '网络错误'],
  ])('shows the result of a code request for "%s" (%#)', async (Mobile, answer, told) => {
    const api = fakeApi({ '/Home/SendLoginMobileCode': answer });
    const { component } = render(LoginPage);
    component.chooseWay('mobile');
    Object.assign(component.form, { Mobile });
    component.SlideEventType = 'sendmobilecode';
    await component.onSlideEvent(true);
    expect(component.message).toBe(told);
    expect(api.sent('/Home/SendLoginMobileCode')).toEqual(Mobile ? [{ Mobile }] : []);
  });

  it.each([
    ['DingTalk', '', true],
    ['DingTalk', 'account-dingtalk', false],
    ['Chrome', '', false],
  ])('in %s with the start path "%s" shows the DingTalk login: %s', (agent, path, isOffered) => {
    fakeUserAgent(agent);
    AppHelper.setQueryParamers('dingtalkcode', 'code');
    AppHelper.setQueryParamers('path', path);
    expect(render(LoginPage).element.textContent?.includes('钉钉登录')).toBe(isOffered);
  });

  it('allows a DingTalk code to be used again only after a failure', async () => {
    fakeDialogs();
    fakeUserAgent('DingTalk');
    AppHelper.setQueryParamers('dingtalkcode', 'code');
    const answers = [refusal('系统繁忙'), identity];
    fakeApi({ [LoginMethod.Dingtalk]: () => answers.shift() });
    const { component } = render(LoginPage);
    component.consent?.answer(true);
    for (const left of ['code', undefined]) {
      await component.loginByDingtalk();
      expect(component.dingtalkCode).toBe(left);
    }
  });

  describe('in the mini program', () => {
    beforeEach(() => void vi.spyOn(WechatHelper, 'navigateInMini').mockResolvedValue());

    it.each([
      ['{"encryptedData":"data","iv":"iv"}', ['登录失败，请使用其它登录方式']],
      ['unreadable', []],
    ])('with the result %s and a refusal without a message shows %j', async (result, alerts) => {
      const dialogs = fakeDialogs();
      fakeApi({ [LoginMethod.WechatMiniMobile]: () => refusal() });
      vi.spyOn(WechatHelper, 'checkStep').mockImplementation((_key, _api, done) => done(result));
      const { component } = render(LoginEnPage);
      await component.loginByWechatMiniMobile();
      expect([dialogs.alerts, component.message, component.loginType]).toEqual([alerts, alerts[0] ?? '', 'user']);
    });

    it('stops waiting for the number when the page is destroyed', async () => {
      fakeApi();
      const checkStep = vi.spyOn(WechatHelper, 'checkStep');
      const { component, fixture } = render(LoginEnPage);
      const waiting = component.loginByWechatMiniMobile();
      await vi.waitFor(() => expect(checkStep).toHaveBeenCalled());
      fixture.destroy();
      expect(await Promise.race([waiting, delay(100).then(() => 'still waiting')])).toBeUndefined();
    });
  });

  describe('in the app shell', () => {
    beforeEach(() => {
      fakeShell({
        device: { model: 'Phone' },
        hcp: { getUUID: (done) => done('phone') },
        wechat: { isWXAppInstalled: async () => true, getCode: async () => 'code' },
      });
    });

    it.each([
      ['/order-list?tabId=1', '/order-list?tabId=1'],
      ['/login_en', '/'],
    ])('logs in by device token, and with the stored page %s opens %s', async (path, url) => {
      await TestBed.inject(Router).navigateByUrl('/login');
      AppHelper.setStorage('loginToken', 'token');
      AppHelper.setToPageAfterAuthorize({ path });
      const api = fakeApi({ [LoginMethod.Device]: () => identity });
      render(LoginPage);
      await expectPage(url);
      expect(api.sent(LoginMethod.Device)).toMatchObject([{ Token: 'token', DeviceName: 'Phone', LoginType: 'App' }]);
    });

    it('shows the form without a message if the device token is refused', async () => {
      const dialogs = fakeDialogs();
      const api = fakeApi({ [LoginMethod.Device]: () => refusal('失效') });
      const { component } = render(LoginPage);
      await vi.waitFor(() => expect(api.sent(LoginMethod.Device)).toHaveLength(1));
      await settle();
      expect([component.loginType, component.message, dialogs.alerts]).toEqual(['user', '', []]);
    });

    it.each([
      ['a logout', () => TestBed.inject(LoginService).logout()],
      ['a login elsewhere', () => TestBed.inject(Router).navigateByUrl('/login?preventAutoLogin=true')],
    ])('stays on the form after %s', async (_, leave) => {
      const api = fakeApi();
      await leave();
      render(LoginPage);
      await delay(50);
      expect(api.sent(LoginMethod.Device)).toEqual([]);
    });

    it('sends a logged-in user of an unbound device to the binding page', async () => {
      fakeApi({ 'ApiPasswordUrl-Device-Check': () => ({ IsActiveMobile: true, Mobile: '138' }) });
      AppHelper.setToPageAfterAuthorize({ path: 'trip' });
      logInAs();
      render(LoginPage);
      await expectPage('/account-bind;IsActiveMobile=true;Mobile=138;Path=trip');
    });

    it('does not bind a device without an ID', async () => {
      vi.stubGlobal('hcp', { getUUID: (done: (id: string) => void) => done('') });
      const api = fakeApi();
      AppHelper.setToPageAfterAuthorize({ path: 'trip' });
      logInAs();
      render(LoginPage);
      await expectPage('/trip');
      await settle();
      expect(api.sent('ApiPasswordUrl-Device-Check')).toEqual([]);
    });

    it.each([
      [LoginPage, false, false],
      [LoginPage, true, true],
      [LoginEnPage, false, true],
    ])(
      'shows the WeChat login only if the language or the stored setting allows it (case %#)',
      async (variant, isStored, isOffered) => {
        AppHelper.setStorage('IsShowThirdPartyLogin', isStored);
        const { component } = render<LoginPage | LoginEnPage>(variant);
        await settle();
        expect(component.isShowWechatLogin).toBe(isOffered);
      },
    );

    it('does not log in by WeChat if another user has logged in meanwhile', async () => {
      const code = later<string>();
      vi.spyOn(AppHelper, 'getWechatCode').mockReturnValue(code.promise);
      const api = fakeApi({ [LoginMethod.Wechat]: () => identity });
      TestBed.inject(LoginService).preventAutoLogin = true;
      const { component } = render(LoginPage);
      const login = component.loginByWechat();
      logInAs('1002');
      code.resolve('late');
      await expect(login).rejects.toBeInstanceOf(CancelledError);
      expect(api.sent(LoginMethod.Wechat)).toEqual([]);
    });

    it('shows an error if the WeChat login is refused, and returns to the form', async () => {
      const dialogs = fakeDialogs();
      const api = fakeApi();
      TestBed.inject(LoginService).preventAutoLogin = true;
      const { component } = render(LoginPage);
      await component.loginByWechat();
      expect(api.sent(LoginMethod.Wechat)).toMatchObject([{ Code: 'code', SdkType: 'App' }]);
      expect([component.loginType, dialogs.alerts]).toEqual(['user', ['wechat登录失败']]);
    });
  });
});
