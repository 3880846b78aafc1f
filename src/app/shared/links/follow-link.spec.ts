import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, fakeShell, fakeUserAgent } from '@testing/fakes';
import { AppHelper } from '@app/core/app-helper/app-helper';

async function jump(link: string, parameters?: object) {
  const router = TestBed.inject(Router);
  const isHandled = await AppHelper.jump(router, link, parameters);
  return isHandled ? decodeURIComponent(router.url) : false;
}

const checkedLink = (checkUrl: string) => `json://${JSON.stringify({ checkUrl, path: 'shop' })}`;

describe('jump', () => {
  it.each([
    ['https://a.example', {}, '/open-url?url=https://a.example&isHideTitle=true'],
    ['https://a.example', { isHideTitle: false }, '/open-url?isHideTitle=false&url=https://a.example'],
    ['PATH://Order-List?tabId=A', {}, '/order-list?tabid=a'],
    ['json://{"url":"https://a.example"}', {}, '/open-url?url=https://a.example&isHideTitle=true'],
    ['JSON://{"path":"shop"}', {}, false],
    ['json://{', {}, false],
    ['json://7', {}, false],
    ['json://{"url":"javascript:alert(1)","isBlank":true}', {}, false],
  ])('follows %s with %j', async (link, parameters, expected) => expect(await jump(link, parameters)).toBe(expected));

  it('opens the in-app browser in the app shell', async () => {
    const MyInAppBrowser = vi.fn();
    fakeShell({ MyInAppBrowser });
    await jump('https://a.example', { isOpenInAppBrowser: true });
    expect(MyInAppBrowser).toHaveBeenCalledWith('https://a.example', '_blank', expect.stringContaining('location=no'));
  });

  it("opens the phone's browser if the app shell has no in-app browser", async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    fakeShell();
    await jump('https://a.example', { isOpenInAppBrowser: true });
    expect(open.mock.lastCall?.[0]).toBe('https://a.example');
  });

  it('encodes the address for the Safari view of old iPhones', async () => {
    const show = vi.fn();
    fakeUserAgent('iPhone');
    fakeShell({ SafariViewController: { isAvailable: (done) => done(true), show } });
    await jump('https://a.example/京', { isOpenInAppBrowser: true });
    expect(show.mock.lastCall?.[0]).toEqual({ url: 'https://a.example/%E4%BA%AC' });
  });

  it('sends a request to checkUrl over HTTPS first, and adds the fields of its response', async () => {
    const api = fakeApi({ '/check': () => ({ code: '7' }) });
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue('https://own.example');
    expect(await jump(checkedLink('http://own.example/check'), { from: 'home' })).toBe('/shop?from=home&code=7');
    expect(api.calls.at(-1)).toMatchObject({ url: 'https://own.example/check', data: { from: 'home' } });
  });

  it.each([
    ['https://own.example/check', '未开通', 1],
    ['https://own.example@other.example/check', '请求异常', 0],
    ['https://own.example/home/setidentity?key=1', '以您的身份登录', 0],
  ])('opens nothing if the check with %s fails', async (checkUrl, message, posts) => {
    const api = fakeApi({ '/check': () => refusal('未开通') });
    const { alerts } = fakeDialogs(false);
    vi.spyOn(AppHelper, 'getApiUrl').mockReturnValue('https://own.example');
    expect(await jump(checkedLink(checkUrl))).toBe(false);
    expect(alerts).toEqual([expect.stringContaining(message)]);
    expect(api.calls.filter(({ url }) => url === checkUrl)).toHaveLength(posts);
  });
});
