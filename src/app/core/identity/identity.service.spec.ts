import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { FakeMethod, envelope, fakeApi, later, networkFailure } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { KEY_API_CONFIG_CACHE_KEY } from '../api/api.models';
import { AppHelper } from '../app-helper/app-helper';
import { StorageService } from '../storage/storage.service';
import { IdentityEntity } from './identity.entity';
import { IdentityService } from './identity.service';
import { UserScope } from './user-scope';

const GET = 'ApiHomeUrl-Identity-Get';
const CHECK = 'ApiHomeUrl-Identity-Check';
const stored = { Id: '1', Ticket: 'stored' };

describe('the ticket check', () => {
  function startWithTicket(answer: FakeMethod) {
    AppHelper.setTicket('stored');
    return { api: fakeApi({ [GET]: answer }), service: TestBed.inject(IdentityService) };
  }

  it('sends one unsigned request for all callers, and does not count as a change of user', async () => {
    const { api, service } = startWithTicket(() => stored);
    const isSameUser = TestBed.inject(UserScope).mark();
    expect(await Promise.all([firstValueFrom(service.getStatus()), service.getIdentityAsync()])).toEqual([
      true,
      stored,
    ]);
    await service.getIdentityAsync();
    expect(api.sent(GET)).toEqual([{ Ticket: 'stored' }]);
    expect(api.calls[0].fields).not.toHaveProperty('Sign');
    expect(isSameUser()).toBe(true);
  });

  it('does not accept the id "0" as a loaded identity', async () => {
    const { service } = startWithTicket(() => stored);
    service.setIdentity({ Id: '0', Ticket: 'stored' });
    expect(await service.getIdentityAsync()).toEqual(stored);
  });

  it('shows a failure and keeps the ticket for the next try', async () => {
    const { alerts } = fakeDialogs();
    const { service } = startWithTicket(networkFailure);
    expect(await service.getIdentityAsync()).toBeNull();
    expect([alerts, AppHelper.getTicket()]).toEqual([['网络错误'], 'stored']);
  });

  it('allows a logout after the server has not recognised the ticket', async () => {
    const { service } = startWithTicket(() => null);
    expect(await firstValueFrom(service.getStatus())).toBe(false);
    service.removeIdentity();
    expect(AppHelper.getTicket()).toBe('');
  });

  it('keeps other tabs logged in when the ticket of a link has expired', () => {
    AppHelper.setTicket('stored');
    AppHelper.setQueryParamers('ticket', 'expired');
    TestBed.inject(IdentityService).removeIdentity();
    expect([AppHelper.getTicket(), AppHelper.getStorage('ticket')]).toEqual(['', 'stored']);
  });

  it.each([[null], [stored]])('ignores its late response %j after a new login', async (data) => {
    const answer = later();
    const { service } = startWithTicket(() => answer.promise);
    const check = service.checkTicketAsync();
    const next = logInAs('2');
    answer.resolve(data);
    await check;
    expect([service.getIdentity(), AppHelper.getTicket()]).toEqual([next, 'ticket-2']);
  });
});

it.each<[string | number, number, string]>([
  ['1', 21, '/order-detail'],
  [1, 21, '/order-detail'],
  ['2', 21, ''],
  ['1', 22, ''],
])(
  'after the session of user 1 at company 21 has expired on a page, user %j at company %j continues on "%s"',
  (Id, TmcId, path) => {
    AppHelper.setToPageAfterAuthorize({ path: '/order-detail', user: '1|21' });
    logInAs('', { Id, Numbers: { TmcId } } as unknown as IdentityEntity);
    expect(AppHelper.getToPageAfterAuthorize().path).toBe(path);
  },
);

describe('the check for a login elsewhere', () => {
  async function logIn(answer: FakeMethod) {
    logInAs('1');
    await TestBed.inject(StorageService).set(KEY_API_CONFIG_CACHE_KEY, {
      Urls: { ApiHomeUrl: 'https://home.example' },
    });
    return { api: fakeApi({ [CHECK]: answer }), service: TestBed.inject(IdentityService) };
  }

  it('runs one timer until the logout, however often it is started', async () => {
    vi.useFakeTimers();
    const { api, service } = await logIn(() => envelope({ Status: false }));
    await Promise.all([service.identityCheck(), service.identityCheck()]);
    await vi.advanceTimersByTimeAsync(120_000);
    await settle();
    service.removeIdentity();
    await vi.advanceTimersByTimeAsync(240_000);
    expect(api.sent(CHECK)).toEqual([{ LoginType: 'H5' }, { LoginType: 'H5' }]);
  });

  it('tells the user, logs out and prevents an automatic login', async () => {
    const { alerts } = fakeDialogs();
    AppHelper.setToPageAfterAuthorize({ path: '/page-of-his-link' });
    const { service } = await logIn(() => envelope({ Status: true, Message: '已在别处登录' }));
    await service.identityCheck();
    expect([alerts, AppHelper.getTicket()]).toEqual([['已在别处登录'], '']);
    expect(TestBed.inject(Router).url).toBe('/login?preventAutoLogin=true');
    expect(AppHelper.getToPageAfterAuthorize().path).toBe('');
  });

  it('does not log out the next user', async () => {
    const { service } = await logIn(() => (logInAs('2'), envelope({ Status: true })));
    await service.identityCheck();
    expect(AppHelper.getTicket()).toBe('ticket-2');
  });
});
