import { withTimeout } from '../async/timers';
import { Environment } from '../config/environment';
import { hasShell, fromCallbacks, shellPlugin } from '../shell';
import { md5Digest, uuid } from './identifiers';
import { getStoredText, setStorage } from './local-store';

declare global {
  interface Window {
    __wxjs_environment?: string;
    WeixinJSBridge?: object;
  }
}

const ID_KEY = 'madeUpDeviceNumber';

const agentHas = (word: string) => navigator.userAgent.toLowerCase().includes(word);
/**
 * WeChat may set `__wxjs_environment` after the first page. Since version 7, the user agent has "miniProgram" from the start. The
 * "m" is lower case: on computers, WeChat's normal browser has "MiniProgramEnv".
 */
const isMiniProgram = () => window.__wxjs_environment === 'miniprogram' || navigator.userAgent.includes('miniProgram');

export const isApp = () => hasShell();
export const isH5 = () => !isApp();
export const isPDA = () => isApp() && agentHas('pda');
export const isInWechat = () => agentHas('micromessenger');
export const isWechatH5 = () => isInWechat() && !isMiniProgram();
export const isWechatMini = () => isInWechat() && isMiniProgram();
export const isDingtalkH5 = () => agentHas('dingtalk');
// A large Android tablet calls itself a computer with Linux.
export const isAndroid = () => agentHas('android') || (agentHas('linux') && matchMedia('(pointer: coarse)').matches);
// An iPad calls itself a Mac.
export const isIos = () =>
  ['iphone', 'ipad', 'ipod'].some(agentHas) || (agentHas('macintosh') && navigator.maxTouchPoints > 1);

// On Android, a screen that supports a pen has a fine pointer too.
export const hasMouse = () => !isAndroid() && matchMedia('(pointer: fine)').matches;

/** Waits for WeChat's bridge: in old versions, the mini program may not be recognisable earlier. */
export async function isWechatMiniAsync(): Promise<boolean> {
  if (window.WeixinJSBridge || isWechatMini()) return isMiniProgram();
  if (!isInWechat()) return false;
  const bridge = new Promise((resolve) => document.addEventListener('WeixinJSBridgeReady', resolve, { once: true }));
  return withTimeout(bridge.then(isMiniProgram), 3000, () => false);
}

async function askHardware(question: 'hasSimCard' | 'hasFrontCamera'): Promise<boolean> {
  const hcp = await shellPlugin('hcp');
  if (!hcp) throw false;
  return fromCallbacks<boolean>((done, failed) => hcp[question](done, failed));
}

export const hasSimCard = () => askHardware('hasSimCard');
export const hasFrontCamera = () => askHardware('hasFrontCamera');

export const isPDAAsync = () =>
  Promise.all([hasSimCard(), hasFrontCamera()]).then(
    () => false,
    () => true,
  );

/** The login type, as the server names it. */
export function getCurrentPlatform(): 'PDA' | 'App' | 'DingtalkH5' | 'WechatH5' | 'WechatMini' | 'H5' {
  if (isApp()) return isPDA() ? 'PDA' : 'App';
  if (isDingtalkH5()) return 'DingtalkH5';
  if (isWechatH5()) return 'WechatH5';
  return isWechatMini() ? 'WechatMini' : 'H5';
}

/** Android's shell doesn't read the phone's own id, and without an id the server keeps no user logged in. */
function madeUpId(): string {
  const kept = getStoredText(ID_KEY);
  if (kept) return kept;
  const made = uuid();
  setStorage(ID_KEY, made);
  return made;
}

export async function getDeviceId(): Promise<string> {
  if (!isApp()) return Environment.mockProBuild ? '_test_app_uuid_123456' : '';
  const hcp = await shellPlugin('hcp');
  // If `hcp` fails, no other id is used: the server would take the phone for a new one.
  const id = hcp
    ? await fromCallbacks<string>((done, failed) => hcp.getUUID(done, failed)).catch(() => '')
    : (await shellPlugin('device'))?.uuid || madeUpId();
  return id ? md5Digest(id) : '';
}

export async function getDeviceName(): Promise<string> {
  return isApp() ? ((await shellPlugin('device'))?.model ?? '') : 'H5';
}
