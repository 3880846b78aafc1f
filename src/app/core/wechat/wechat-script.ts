import { AppHelper } from '../app-helper/app-helper';
import { SharedRequest } from '../async/shared-request';
import { withTimeout } from '../async/timers';

const SCRIPT_ADDRESS = 'https://res.wx.qq.com/open/js/jweixin-1.4.0.js';
const LOAD_LIMIT = 15_000;

export interface WechatFailure {
  errMsg?: string;
}

interface Callbacks<Result> {
  success(result: Result): void;
  fail(failure?: WechatFailure): void;
  cancel?(failure?: WechatFailure): void;
}

export interface WechatScriptPayment {
  timestamp: string;
  nonceStr: string;
  package: string;
  signType: string;
  paySign: string;
}

interface WechatScriptConfig {
  debug: boolean;
  appId: string;
  timestamp: string | number;
  nonceStr: string;
  signature: string;
  jsApiList: string[];
}

/** The part of WeChat's web script interface that the app uses. */
export interface WechatScript {
  config(config: WechatScriptConfig): void;
  ready(handler: () => void): void;
  error(handler: (failure: WechatFailure) => void): void;
  scanQRCode(request: { needResult: 1; scanType: string[] } & Callbacks<{ resultStr: string }>): void;
  getLocation(request: { type: 'wgs84' } & Callbacks<{ latitude: number; longitude: number }>): void;
  chooseWXPay(request: WechatScriptPayment & Callbacks<unknown>): void;
  miniProgram: { navigateTo(page: { url: string }): void };
}

declare global {
  interface Window {
    wx?: WechatScript;
    /** The same under another name. */
    jWeixin?: WechatScript;
  }
}

const loading = new SharedRequest(async () => {
  const script = Object.assign(document.createElement('script'), { src: SCRIPT_ADDRESS });
  const ended = new Promise((resolve) => (script.onload = script.onerror = resolve));
  document.head.append(script);
  await withTimeout(ended, LOAD_LIMIT, () => undefined);
  script.remove();
});

/**
 * Returns WeChat's script, which is loaded only in WeChat's own browser. Pass `used` to get a new one in its place; if that can't
 * be loaded, `used` is returned. A failed load is repeated at the next call.
 */
export async function loadWechatScript(used?: WechatScript): Promise<WechatScript | undefined> {
  if (window.wx === used && (AppHelper.isWechatH5() || AppHelper.isWechatMini())) {
    // A new script does nothing if these exist already.
    window.wx = window.jWeixin = undefined;
    await loading.get();
    window.wx ??= window.jWeixin = used;
  }
  return window.wx;
}

/** Opens a page of the mini program in whose web view the app runs. */
export async function navigateInMini(url: string): Promise<void> {
  (await loadWechatScript())?.miniProgram.navigateTo({ url });
}
