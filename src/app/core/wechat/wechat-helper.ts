import { Observable, filter, fromEvent, merge, skip, skipUntil, throttleTime, timer } from 'rxjs';
import { AppHelper } from '../app-helper/app-helper';
import { SILENCE_TIME, unlessSilent } from '../async/unless-silent';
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

/** Until WeChat's payment panel has come, a tap tells nothing. */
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
 * WeChat's payment panel covers the page, but the browser still calls the page visible. Who taps the page, and again after a while,
 * has left the panel: only the first tap may have come before it.
 */
function returnToPage(): Observable<unknown> {
  const taps = merge(
    // On a computer the page can be clicked beside the code to be scanned.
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

  /** False when WeChat refuses the signature or says nothing of it; rejects when the script or the signature cannot be had. */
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
   * To be called after `ready`. True when WeChat reports the payment, false when the user is back on the page without a word from
   * WeChat: he may have paid. Rejects with WeChat's failure; when the user cancels, its `errMsg` is "chooseWXPay:cancel".
   */
  async chooseWXPay(payment: WechatScriptPayment): Promise<boolean> {
    const report = new Promise<boolean>((resolve, fail) => {
      const cancel = () => fail({ errMsg: 'chooseWXPay:cancel' });
      script().chooseWXPay({ ...payment, success: () => resolve(true), fail, cancel });
    });
    return unlessSilent(report, false, returnToPage());
  },
};
