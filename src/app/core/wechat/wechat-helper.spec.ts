import { TestBed } from '@angular/core/testing';
import { fakeApi, later, refusal } from '@testing/fake-api';
import { fakeShell, fakeUserAgent } from '@testing/fakes';
import { runClockUntil, settle } from '@testing/render';
import { ApiService } from '../api/api.service';
import { AppHelper } from '../app-helper/app-helper';
import { ScriptConfig } from './script-config';
import { WechatHelper } from './wechat-helper';

describe('ScriptConfig', () => {
  /** Acts like WeChat's script, which checks only its first signature. */
  function wechatScript(isAccepted: boolean) {
    let isFirst = true;
    const error = (handler: () => void) => isFirst && !isAccepted && handler();
    const ready = (handler: () => void) => {
      isFirst = false;
      handler();
    };
    return { config: () => undefined, error, ready };
  }

  it('uses one signature for each address, and a new one after a refusal', async () => {
    const api = fakeApi({ 'ApiPasswordUrl-wechat-jssdk': () => ({ appid: 'a' }) });
    AppHelper.setQueryParamers('Url', 'https://other.example');
    fakeUserAgent('Android MicroMessenger/8.0');
    const [first, refused, last] = [true, false, true].map(wechatScript);
    const loads = [first, refused, undefined, last];
    vi.stubGlobal('wx', undefined);
    vi.spyOn(document.head, 'append').mockImplementation((script) => {
      // The real script does nothing if one has run before.
      if (!window.wx && !window.jWeixin) Object.assign(window, { wx: loads[0], jWeixin: loads.shift() });
      (script as HTMLScriptElement).dispatchEvent(new Event('load'));
    });
    const config = new ScriptConfig();
    const opened = location.href;

    const answers = [await config.ready(), await config.ready()];
    history.replaceState(null, '', '?shown');
    answers.push(await config.ready());
    await expect(config.ready()).rejects.toBe('JSSDK加载失败');
    // The former script stays for payments, which need no signature.
    expect(window.wx).toBe(refused);
    answers.push(await config.ready());
    history.replaceState(null, '', opened);

    expect(answers).toEqual([true, true, false, true]);
    const urls = api.calls.filter(({ fields }) => fields['Method']).map(({ url }) => url);
    expect(urls).toEqual(Array(3).fill(`${AppHelper.getApiUrl()}/Home/WechatJsSdk`));
  });

  it.each([
    ['iPad MicroMessenger/8.0', 'opened'],
    ['Android MicroMessenger/8.0 miniProgram', 'opened'],
    ['Android MicroMessenger/8.0', 'shown'],
    ['Windows MicroMessenger/7.0 MiniProgramEnv/Windows', 'shown'],
  ])('signs the address that WeChat checks: in %s the %s one', async (userAgent, checked) => {
    const api = fakeApi({ 'ApiPasswordUrl-wechat-jssdk': () => ({ appid: 'a' }) });
    fakeUserAgent(userAgent);
    const opened = AppHelper.LaunchUrl.split('#')[0];
    history.replaceState(null, '', '?shown');
    await new ScriptConfig().getSignature();
    const Url = btoa(checked === 'opened' ? opened : location.href);
    history.replaceState(null, '', opened);
    expect(api.sent('ApiPasswordUrl-wechat-jssdk')).toEqual([{ Url }]);
  });

  it('stops waiting if WeChat does not respond', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    fakeApi({ 'ApiPasswordUrl-wechat-jssdk': () => ({ appid: 'a' }) });
    vi.stubGlobal('wx', { config: vi.fn(), ready: vi.fn(), error: vi.fn() });
    expect(await runClockUntil(new ScriptConfig().ready())).toBe(false);
  });

  it('rejects without the script', () => expect(new ScriptConfig().ready()).rejects.toBe('JSSDK加载失败'));
});

describe('WechatHelper', () => {
  type Callbacks = Record<'success' | 'cancel', (result?: object) => void>;
  const payment = { timestamp: '1', nonceStr: 'n', package: 'p', signType: 'MD5', paySign: 's' };

  it('returns the scanned text, and rejects if the user cancels a payment', async () => {
    vi.spyOn(WechatHelper, 'ready').mockResolvedValue(true);
    vi.stubGlobal('wx', {
      scanQRCode: ({ success }: Callbacks) => success({ resultStr: 'a&b' }),
      chooseWXPay: ({ cancel }: Callbacks) => cancel(),
    });
    expect(await WechatHelper.scan()).toBe('a&b');
    await expect(WechatHelper.chooseWXPay(payment)).rejects.toEqual({ errMsg: 'chooseWXPay:cancel' });
  });

  const touch = new PointerEvent('pointerdown', { pointerType: 'touch' });
  const mouse = new PointerEvent('pointerdown', { pointerType: 'mouse' });
  const screenReader = new MouseEvent('click');

  it.each<[string, boolean, number[], Event]>([
    ['taps the page, and again after a while', true, [4, 10], touch],
    ['taps twice with a screen reader', true, [4, 10], screenReader],
    ['tapped once before the payment panel appeared', false, [1, 10], touch],
    ['taps several times quickly', false, [4, 5, 6], touch],
    ['clicks beside the QR code on a computer', false, [4, 10, 16], mouse],
  ])('ends a payment without a response from WeChat if the user %s: %s', async (_, isOver, seconds, tap) => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
    vi.stubGlobal('wx', { chooseWXPay: vi.fn() });
    const report = vi.fn();
    void WechatHelper.chooseWXPay(payment).then(report);
    await settle();
    for (let second = 1; second <= 20; second++) {
      await vi.advanceTimersByTimeAsync(1000);
      if (seconds.includes(second)) document.dispatchEvent(tap);
    }
    await settle();
    expect(report.mock.calls).toEqual(isOver ? [[false]] : []);
  });

  it.each([
    ['getOpenId', 'wechatopenid', 'wechatminiopenid'],
    ['getMiniOpenId', 'wechatminiopenid', 'wechatopenid'],
  ] as const)('%s reads the id from the cookie unless the link has one', (ask, name, other) => {
    AppHelper.setCookie(name, 'cookie', 1);
    AppHelper.setCookie(other, 'other', 1);
    const ids = [WechatHelper[ask]()];
    AppHelper.setQueryParamers(name, 'link');
    expect([...ids, WechatHelper[ask]()]).toEqual(['cookie', 'link']);
  });

  it("shares a page with its own link and the user's open id", async () => {
    const share = vi.fn();
    fakeShell({ wechat: { share } });
    AppHelper.setQueryParamers('wechatopenid', 'o1');
    const page = { webTitle: 't', webDescription: 'd', webpageUrl: 'u', universalLink: 'own' };
    await WechatHelper.shareWebpage(page);
    expect(share.mock.calls).toMatchObject([
      [{ shareType: 'WXWebpageObject', universalLink: 'own', data: { ...page, openId: 'o1' } }],
    ]);
  });
});

describe('checkStep', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] }));

  function check(key: string) {
    const callback = vi.fn();
    WechatHelper.checkStep(key, TestBed.inject(ApiService), callback);
    return callback;
  }

  it('gives up after 31 polls, when the user has closed the alert', async () => {
    const api = fakeApi({ '/home/CheckStep': () => refusal() });
    const closed = later<boolean>();
    const alert = vi.spyOn(AppHelper, 'alert').mockReturnValue(closed.promise);
    const callback = check('k');
    await vi.advanceTimersByTimeAsync(60_000);
    expect(api.sent('/home/CheckStep')).toHaveLength(31);
    expect(alert.mock.calls).toEqual([['操作超时,请重新操作']]);
    expect(callback).not.toHaveBeenCalled();
    closed.resolve(false);
    await settle();
    expect(callback.mock.calls).toEqual([[undefined]]);
  });

  it('ends when a new check starts, which ignores the late response of the old one', async () => {
    const late = later();
    fakeApi({ '/home/CheckStep': (_, { url }) => (url.includes('key=old') ? late.promise : 'done') });
    const old = check('old');
    await vi.advanceTimersByTimeAsync(3000);
    const current = check('new');
    late.resolve('done before');
    await vi.advanceTimersByTimeAsync(10_000);
    expect(old.mock.calls).toEqual([[undefined]]);
    expect(current.mock.calls).toEqual([['done']]);
  });
});
