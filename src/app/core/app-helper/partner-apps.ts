import { withTimeoutAfterReturn } from '../async/with-timeout-after-return';
import { AppConfig } from '../config/app-config';
import { shellPlugin } from '../shell';

const ALIPAY_LAUNCH_ADDRESS = 'alipays://platformapi/startApp';

export const getWechatAppId = () => AppConfig.wechat.appId;
export const getWechatUniversalLinks = () => AppConfig.wechat.universalLinks;
export const getAppStoreAppId = () => AppConfig.AppleStoreAppId;

/** Gives the empty text when the user comes back from WeChat without a code. */
export async function getWechatCode(appId = getWechatAppId()): Promise<string> {
  const wechat = await shellPlugin('wechat');
  if (!wechat) throw 'wechat plugin is unavailable';
  return withTimeoutAfterReturn(wechat.getCode(appId, getWechatUniversalLinks()), '');
}

export async function isWXAppInstalled(): Promise<boolean> {
  const wechat = await shellPlugin('wechat');
  return !!(await wechat?.isWXAppInstalled(getWechatAppId()).catch(() => false));
}

export async function isAliPayAppInstalled(): Promise<boolean> {
  const ali = await shellPlugin('ali');
  return !!(await ali?.isAliPayInstalled(ALIPAY_LAUNCH_ADDRESS).catch(() => false));
}

/** Shows the address in the payment app's page view, and settles when that is closed. */
export async function payH5Url(address: string): Promise<unknown> {
  return (await shellPlugin('ali'))?.payH5Url(address, getWechatAppId());
}
