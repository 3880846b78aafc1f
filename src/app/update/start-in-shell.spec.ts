import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { AppConfig } from '@app/core/config/app-config';
import { FakeMethod, fakeApi, refusal } from '@testing/fake-api';
import { fakeShell, fakeUserAgent, logInAs } from '@testing/fakes';
import { settle } from '@testing/render';
import { checkAndLoadHcpPage } from './hcp-page';
import { PushHelper } from './push-helper';
import { startInShell } from './start-in-shell';

const BIND = 'ApiPasswordUrl-Push-Bind';

describe('push on Android', () => {
  function phoneBy(maker: string, bind: FakeMethod = () => true) {
    vi.spyOn(AppConfig, 'hwPush', 'get').mockReturnValue({ appId: '1' });
    vi.spyOn(AppConfig, 'miPush', 'get').mockReturnValue({ appId: '2', appKey: 'key' });
    fakeShell({
      appVersion: { getPackageName: (done) => done('com.lantu') },
      push: {
        getManufacturer: async () => maker,
        subscribe: () => undefined,
        getHwToken: async () => 'hw',
        registerMi: async () => 'mi',
      },
    });
    return fakeApi({ [BIND]: bind });
  }

  it.each([
    ['HONOR', [{ DeviceToken: 'hw', AppId: 'com.lantu', PlatformType: 'huawei', PlatformName: '华为' }]],
    ['Redmi', [{ DeviceToken: 'mi', AppId: 'com.lantu', PlatformType: 'xiaomi', PlatformName: '小米' }]],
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

  it('sends a token until the server has taken it, and then no more', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const api = phoneBy('HUAWEI', vi.fn().mockReturnValueOnce(refusal('不行')).mockReturnValue(true));
    logInAs();
    for (let start = 0; start < 3; start++) await TestBed.inject(PushHelper).initPush();
    expect(api.sent(BIND)).toHaveLength(2);
  });
});

describe('the downloaded version of the files', () => {
  it.each([
    ['Android', '', '/www/', ['load']],
    ['iPhone', '', '/www/', []],
    ['iPhone', '1.2.5', '/www/', ['load']],
    ['iPhone', '1.2.5', '/update/1_2_5/', []],
    ['Android', '1.1.9', '/www/', ['forget']],
  ])('on %s with the package 1.2.0 and the download "%s" at %s asks for %j', async (agent, hot, address, expected) => {
    const asked: string[] = [];
    fakeUserAgent(agent);
    fakeShell({
      appVersion: { getVersionNumber: (done) => done('1.2.0') },
      hcp: { loadHcpPage: async () => void asked.push('load'), saveHcpPath: async () => void asked.push('forget') },
    });
    AppHelper.setHcpVersion(hot);
    await checkAndLoadHcpPage(address);
    expect(asked).toEqual(expected);
  });
});
