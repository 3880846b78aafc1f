import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { PushPlugin } from '@app/core/shell';
import { FakeMethod, fakeApi, networkFailure, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeShell, fakeUserAgent, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { PushHelper } from './push-helper';
import { startInShell } from './start-in-shell';

const BIND = 'ApiPasswordUrl-Push-Bind';

describe('push', () => {
  function phoneBy(maker: string, bind: FakeMethod = () => true) {
    vi.spyOn(AppConfig, 'hwPush', 'get').mockReturnValue({ appId: '1' });
    vi.spyOn(AppConfig, 'miPush', 'get').mockReturnValue({ appId: '2', appKey: 'key' });
    vi.spyOn(AppConfig, 'vivoPush', 'get').mockReturnValue({ appId: '3', appKey: 'key', appSecret: 'secret' });
    const appKey = maker.includes('without') ? '' : 'key';
    vi.spyOn(AppConfig, 'oppoPush', 'get').mockReturnValue({ appId: '4', appKey, appSecret: 'secret' });
    fakeShell({
      appVersion: { getPackageName: (done) => done('com.lantu') },
      push: {
        getManufacturer: async () => maker,
        subscribe: () => undefined,
        getHwToken: async () => 'hw',
        registerMi: async () => 'mi',
        registerVivo: async () => 'vi',
        initVivo: () => undefined,
        registerOppo: async () => 'op',
      },
    });
    return fakeApi({ [BIND]: bind });
  }

  it.each([
    ['HONOR', [{ DeviceToken: 'hw', AppId: 'com.lantu', PlatformType: 'huawei', PlatformName: '华为' }]],
    ['Redmi', [{ DeviceToken: 'mi', AppId: 'com.lantu', PlatformType: 'xiaomi', PlatformName: '小米' }]],
    ['vivo', [{ DeviceToken: 'vi', AppId: 'com.lantu', PlatformType: 'vivo', PlatformName: 'vivo' }]],
    ['OPPO', [{ DeviceToken: 'op', AppId: 'com.lantu', PlatformType: 'oppo', PlatformName: 'oppo' }]],
    ['OPPO, in a build without its keys', []],
    ['another maker', []],
  ])('waits for the first login, then binds a phone by %s as %j', async (maker, expected) => {
    const api = phoneBy(maker);
    startInShell(TestBed.inject(Injector));
    await settle();
    expect(AppHelper.getStorage('pushDevice_manufacturer_key')).toBe('');
    logInAs();
    await settle();
    await expect.poll(() => api.sent(BIND)).toEqual(expected);
  });

  it('sends a token until the server has accepted it, and then only a new one', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const api = phoneBy('HUAWEI', vi.fn().mockReturnValueOnce(refusal('不行')).mockReturnValue(true));
    logInAs();
    const start = () => TestBed.runInInjectionContext(() => new PushHelper()).initPush();
    for (let count = 0; count < 3; count++) await start();
    expect(api.sent(BIND)).toHaveLength(2);
    vi.spyOn(window.push as PushPlugin, 'getHwToken').mockResolvedValue('next');
    await start();
    expect(api.sent(BIND).slice(2)).toMatchObject([{ DeviceToken: 'next' }]);
  });

  it('registers once, and binds the token to each account that logs in', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    // Without a response, it is unknown whose notifications the phone gets.
    const bind: FakeMethod = (_, { fields }) => fields['Ticket'] !== 'ticket-2' || networkFailure();
    const api = phoneBy('HUAWEI', bind);
    const register = vi.spyOn(window.push as PushPlugin, 'getHwToken');
    const bindings = () => api.calls.filter(({ method }) => method === BIND).map(({ fields }) => fields['Ticket']);
    startInShell(TestBed.inject(Injector));
    for (const account of ['1', '1', '2', '1']) {
      logInAs(account);
      await expect.poll(() => bindings().at(-1)).toBe(`ticket-${account}`);
      await settle();
    }
    expect(bindings()).toEqual(['ticket-1', 'ticket-2', 'ticket-1']);
    expect(register).toHaveBeenCalledOnce();
  });

  it('on iOS requests all kinds of notifications, and on an error shows it and binds nothing', async () => {
    const [api, dialogs] = [fakeApi(), fakeDialogs()];
    const init = vi.fn<PushPlugin['init']>(() => ({ on: (_, listener) => listener(new Error('no permission')) }));
    fakeUserAgent('iPhone');
    fakeShell({ push: { init } });
    logInAs();
    await TestBed.inject(PushHelper).initPush();
    expect(init).toHaveBeenCalledWith({ ios: { alert: true, badge: true, sound: true, clearBadge: true } });
    expect([dialogs.alerts, api.sent(BIND)]).toEqual([['no permission'], []]);
  });
});
