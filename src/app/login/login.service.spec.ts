import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RequestEntity } from '@app/core/api/request.entity';
import { WebSocketService } from '@app/core/api/web-socket.service';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityNumbers, companyOf } from '@app/core/identity/identity.entity';
import { IdentityService } from '@app/core/identity/identity.service';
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
  ])('after %s with the token %s keeps "%s"', async (method, Token, kept) => {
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
    ['whose session ran out on a page goes on there, for the same company', '7|21', selected, '21', '/order-list'],
    ['who may no longer work for that company has to choose another', '7|21', () => refusal('无权操作'), '', ''],
    ['has to choose one if that question gets no answer', '7|21', networkFailure, '', ''],
    ["takes over neither another agent's company nor his page", '8|21', selected, '', ''],
    ['who has logged out himself chooses anew', undefined, selected, '', ''],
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

  it('gives a refusal without message a text', async () => {
    fakeApi({ [LoginMethod.Password]: () => refusal() });
    await expect(service().login(LoginMethod.Password, new RequestEntity())).rejects.toBe('登录失败');
  });

  it('sends the platform codes of the link with a code request, but never to the address of the link', async () => {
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

  it('logs out once and completely, even without network', async () => {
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

  it.each([
    ['another user', '2', ['newer-2', 'token']],
    ['the same user', '1', ['', '']],
  ])('a logout after a newer login of %s in another tab ends only what is his', async (_, id, left) => {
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

  it('opens one socket for a repeated identity, and none for a user who has gone', async () => {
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

  it.each([() => ({}), networkFailure])('asks for other logins itself when there is no socket', async (answer) => {
    const check = vi.spyOn(TestBed.inject(IdentityService), 'identityCheck').mockResolvedValue();
    fakeApi({ [SOCKET_URL]: answer });
    logInAs();
    service();
    await vi.waitFor(() => expect(check).toHaveBeenCalledOnce());
  });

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
