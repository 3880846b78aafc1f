import { Observable, filter, fromEvent, merge, skip, skipUntil, throttleTime, timer } from 'rxjs';
import { AppHelper } from '../app-helper/app-helper';
import { SILENCE_TIME, withTimeoutAfterReturn } from '../async/with-timeout-after-return';
import { LanguageHelper } from '../language/language-helper';
import { WechatShare, shellPlugin } from '../shell';
import { ScriptConfig } from './script-config';
import { checkStep, getMiniResult } from './step-check';
import { WechatScript, WechatScriptPayment, loadWechatScript, navigateInMini } from './wechat-script';

export interface SharedWebpage {
  webTitle: string;
  webDescription: string;
  webpageUrl: string;
  universalLink?: string;
}

/** WeChat's payment panel takes this time to open. Taps before that are ignored. */
const OPENING_TIME = 3000;

const scriptConfig = new ScriptConfig();

const openIdNamed = (name: string) => AppHelper.getQueryParamers()[name] || AppHelper.getCookieValue(name);

async function share(content: Pick<WechatShare, 'shareType' | 'data'>, ownLink?: string): Promise<unknown> {
  const universalLink = ownLink || AppHelper.getWechatUniversalLinks();
  return (await shellPlugin('wechat'))?.share({ appId: AppHelper.getWechatAppId(), universalLink, ...content });
}

function script(): WechatScript {
  if (!window.wx) throw LanguageHelper.getJSSDKNotExistsTip();
  return window.wx;
}

/**
 * Emits when the user is back from WeChat's payment panel. Browsers report no change, so this waits for two taps on the page with
 * a pause between them: only the first one can come before the panel.
 */
function returnToPage(): Observable<unknown> {
  const taps = merge(
    // On a computer, the user can click the page while the payment's QR code is still shown.
    fromEvent<PointerEvent>(document, 'pointerdown', { capture: true }).pipe(
      filter(({ pointerType }) => pointerType !== 'mouse'),
    ),
    // A screen reader or a key clicks without a pointer.
    fromEvent<MouseEvent>(document, 'click', { capture: true }).pipe(filter(({ detail }) => !detail)),
  );
  return taps.pipe(skipUntil(timer(OPENING_TIME)), throttleTime(SILENCE_TIME), skip(1));
}

/** Connects the app to WeChat: its phone app, its browser's script interface and its mini program. */
export const WechatHelper = {
  isReadyFinishObservable: scriptConfig.isReadyFinishSource.asObservable(),
  loadScript: loadWechatScript,
  navigateInMini,
  checkStep,
  getMiniResult,

  getOpenId: () => openIdNamed('wechatopenid'),
  getMiniOpenId: () => openIdNamed('wechatminiopenid'),
  getAppId: () => AppHelper.getWechatAppId(),
  getCode: () => AppHelper.getWechatCode(),
  getJssdk: () => scriptConfig.getSignature(),

  /** False if WeChat refuses the signature or does not answer. Rejects if the script or the signature can't be loaded. */
  ready: () => scriptConfig.ready(),

  shareText: (text: string) => share({ shareType: 'WXTextObject', data: text }),

  shareWebpage(page: SharedWebpage): Promise<unknown> {
    const data = { ...page, openId: WechatHelper.getOpenId() };
    return share({ shareType: 'WXWebpageObject', data }, page.universalLink);
  },

  wechatMiniShare(shareArgs: object): Promise<void> {
    const text = Object.keys(shareArgs).length ? encodeURIComponent(JSON.stringify(shareArgs)) : '';
    return navigateInMini(`/pages/share/index?shareArgs=${text}`);
  },

  async scan(): Promise<string> {
    await WechatHelper.ready();
    const { resultStr } = await new Promise<{ resultStr: string }>((success, fail) =>
      script().scanQRCode({ needResult: 1, scanType: ['qrCode', 'barCode'], success, fail, cancel: fail }),
    );
    return resultStr;
  },

  /** In WGS-84. */
  async getLocation(): Promise<{ latitude: number; longitude: number }> {
    await WechatHelper.ready();
    return new Promise((success, fail) => script().getLocation({ type: 'wgs84', success, fail, cancel: fail }));
  },

  /**
   * Call this after `ready`. True if WeChat reports the payment, false if the user is back on the page without an answer: the
   * payment may have succeeded. Rejects with WeChat's failure. If the user cancels, its `errMsg` is "chooseWXPay:cancel".
   */
  async chooseWXPay(payment: WechatScriptPayment): Promise<boolean> {
    const report = new Promise<boolean>((resolve, fail) => {
      const cancel = () => fail({ errMsg: 'chooseWXPay:cancel' });
      script().chooseWXPay({ ...payment, success: () => resolve(true), fail, cancel });
    });
    return withTimeoutAfterReturn(report, false, returnToPage());
  },
};
