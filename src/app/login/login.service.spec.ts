import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RequestEntity } from '@app/core/api/request.entity';
import { WebSocketService } from '@app/core/api/web-socket.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityNumbers, companyOf } from '@app/core/identity/identity.entity';
import { IdentityService } from '@app/core/identity/identity.service';
import { TabMemory } from '@app/core/storage/tab-memory';
import { FakeMethod, envelope, fakeApi, later, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeUserAgent, logInAs, logInInOtherTab } from '@testing/fakes';
import { settle } from '@testing/render';
import { LoginMethod } from './login.models';
import { LoginService } from './login.service';

const SOCKET_URL = 'ApiHomeUrl-Identity-GetWebSocketUrl';
const service = () => TestBed.inject(LoginService);
const url = () => TestBed.inject(Router).url;

describe('LoginService', () => {
  it.each([
    [LoginMethod.Password, 'new', 'new'],
    [LoginMethod.Password, undefined, ''],
    [LoginMethod.Device, undefined, 'old'],
  ])('after %s with the token %s stores "%s"', async (method, Token, kept) => {
    AppHelper.setStorage('loginToken', 'old');
    fakeApi({ [method]: () => ({ Id: '7', Ticket: 't', Token }) });
    service().preventAutoLogin = true;
    await service().login(method, new RequestEntity());
    expect([AppHelper.getStorage('loginToken'), AppHelper.getTicket(), service().preventAutoLogin]).toEqual([
      kept,
      't',
      false,
    ]);
  });

  const SELECT = 'TmcApiHomeUrl-Agent-SelectTmc';
  const selected = ({ TmcId }: IdentityNumbers) => ({ Numbers: { AgentId: '31', TmcId } });

  it.each<[string, string | undefined, FakeMethod, string, string]>([
    ['returns to the same page and company after his session expired', '7|21', selected, '21', '/order-list'],
    [
      'has to select another company if he has lost access to the previous one',
      '7|21',
      () => refusal('无权操作'),
      '',
      '',
    ],
    ['has to select a company if the check of the previous one gets no response', '7|21', networkFailure, '', ''],
    ['does not get the company or page of another agent', '8|21', selected, '', ''],
    ['has to select a company again after a logout', undefined, selected, '', ''],
  ])('an agent %s', async (_, user, select, company, path) => {
    fakeApi({ [LoginMethod.Password]: () => ({ Id: 7, Ticket: 't', Numbers: { AgentId: '31' } }), [SELECT]: select });
    AppHelper.setToPageAfterAuthorize(user ? { path: '/order-list', user } : { path: '' });
    await service().login(LoginMethod.Password, new RequestEntity());
    const identity = TestBed.inject(IdentityService).getIdentity();
    expect([identity?.Ticket, companyOf(identity), AppHelper.getToPageAfterAuthorize().path]).toEqual([
      't',
      company,
      path,
    ]);
  });

  it('rejects with a default message if a refusal has none', async () => {
    fakeApi({ [LoginMethod.Password]: () => refusal() });
    await expect(service().login(LoginMethod.Password, new RequestEntity())).rejects.toBe('登录失败');
  });

  it('requests a code with the platform codes of the start link, but not at the address in the link', async () => {
    AppHelper.setQueryParamers('wechatcode', 'a+b');
    AppHelper.setQueryParamers('Url', 'https://other.example/');
    const api = fakeApi();
    await service().sendMobileCode('138');
    expect(api.calls.at(-1)).toMatchObject({
      method: '/Home/SendLoginMobileCode',
      data: { Mobile: '138' },
      fields: { wechatcode: 'a+b' },
    });
  });

  it('logs out once and clears all login data, even without a network', async () => {
    const api = fakeApi({ 'ApiLoginUrl-Home-Logout': networkFailure });
    const { Ticket } = logInAs();
    AppHelper.setStorage('loginToken', 'token');
    AppHelper.setToPageAfterAuthorize({ path: '/order-list' });
    await Promise.all([service().logout(), service().logout()]);

    expect(api.sent('ApiLoginUrl-Home-Logout')).toEqual([{ Ticket, ticket: Ticket }]);
    expect([
      AppHelper.getTicket(),
      AppHelper.getStorage('loginToken'),
      AppHelper.getToPageAfterAuthorize().path,
    ]).toEqual(['', '', '']);
    expect([url(), service().preventAutoLogin]).toEqual(['/login', true]);
  });

  it('deletes at a logout what the tab would keep if the session expired', async () => {
    fakeApi({ 'ApiLoginUrl-Home-Logout': () => true });
    const restore = vi.fn();
    logInAs();
    TestBed.runInInjectionContext(() => inject(TabMemory).remember('form', () => 'typed', restore));
    await service().logout();
    logInAs();
    expect(restore).not.toHaveBeenCalledWith('typed');
  });

  it.each([
    ['another user', '2', ['newer-2', 'token']],
    ['the same user', '1', ['', '']],
  ])('after a newer login of %s in another tab, a logout clears only the data of its own user', async (_, id, left) => {
    const api = fakeApi({ 'ApiLoginUrl-Home-Logout': () => true });
    const { Ticket } = logInAs('1');
    service();
    logInInOtherTab(id);
    AppHelper.setStorage('loginToken', 'token');
    await service().logout();
    expect(api.sent('ApiLoginUrl-Home-Logout')).toMatchObject([{ Ticket }]);
    expect([AppHelper.getStorage('ticket'), AppHelper.getStorage('loginToken')]).toEqual(left);
    expect([AppHelper.getTicket(), url()]).toEqual(['', '/login']);
  });

  it('opens one socket for a repeated login, and none for a previous user', async () => {
    const open = vi.spyOn(TestBed.inject(WebSocketService), 'setWebSocket').mockReturnValue(true);
    const slow = later();
    fakeApi({ [SOCKET_URL]: (_, { fields }) => (fields['Ticket'] === 'ticket-1' ? slow.promise : { Url: 'second' }) });
    service();
    for (const id of ['1', '2', '2']) {
      logInAs(id);
      await settle();
    }
    slow.resolve({ Url: 'first' });
    await settle();
    expect(open.mock.calls).toEqual([['second']]);
  });

  it.each([() => ({}), networkFailure])(
    'checks for other logins by request if there is no socket (%#)',
    async (answer) => {
      const check = vi.spyOn(TestBed.inject(IdentityService), 'identityCheck').mockResolvedValue();
      fakeApi({ [SOCKET_URL]: answer });
      logInAs();
      service();
      await vi.waitFor(() => expect(check).toHaveBeenCalledOnce());
    },
  );

  it.each([
    ['', true, '/account-wechat'],
    ['', false, '/'],
    ['Account-DingTalk', true, '/'],
  ])('with the start path "%s" and the answer %s the WeChat check leads to %s', async (path, isWanted, page) => {
    fakeUserAgent('MicroMessenger');
    fakeDialogs(isWanted);
    AppHelper.setQueryParamers('path', path);
    fakeApi({ 'ApiPasswordUrl-Wechat-Check': () => envelope({ Status: true, Message: '绑定微信？' }) });
    await service().checkIsWechatBind();
    expect(url()).toBe(page);
  });
});
