import { isEnglish } from '../language/language';
import { isHandOver } from '../routing/web-address';
import { toast } from './dialogs';
import { isDingtalkH5, isInWechat, isWechatMini } from './platform';

/**
 * Whether an address may be loaded: the login is handed to another screen only after a question. Whatever loads an address asks
 * this itself, since a caller could forget it.
 */
export async function mayLoad(address: string): Promise<boolean> {
  if (!isHandOver(address)) return true;
  const { allowsHandOver } = await import('@app/shared/links/outside-consent');
  return allowsHandOver(address);
}

/** The address takes the app's place. */
export function redirect(address: string): void {
  void mayLeadTo(address).then((isAllowed) => isAllowed && location.assign(address));
}

const blockedTip = () => (isEnglish() ? 'Your browser has blocked the new window' : '浏览器拦截了新窗口');

/**
 * In a new window, or in the app's own when the browser blocks that: WebKit does so after any wait. So it is for pages on which
 * nothing is typed.
 */
export async function openWindow(address: string, features = 'noopener'): Promise<void> {
  if (!(await mayLeadTo(address)) || opensWindow(address, features)) return;
  // A site may refuse to stand in a frame, such as the one that a company's portal has for the app.
  if (window.parent !== window) void toast(blockedTip(), 2000);
  else followIn(window, address, features);
}

/** In a new window alone. Rejects with a text to show when the browser blocks that; a further tap may help. */
export async function openBeside(address: string): Promise<void> {
  if ((await mayLeadTo(address)) && !opensWindow(address, 'noopener')) throw blockedTip();
}

function opensWindow(address: string, features: string): boolean {
  // With "noopener", no browser tells whether it has opened one. These web views may not tell it in any case.
  if (isInWechat() || isDingtalkH5()) {
    window.open(address, '_blank', features);
    return true;
  }
  const isPrivate = features.includes('noreferrer');
  const opened = window.open(isPrivate ? '' : address, '_blank');
  if (!opened) return false;
  opened.opener = null;
  if (isPrivate) followIn(opened, address, features);
  return true;
}

/** A link can keep the app's own address from the page that it leads to. */
function followIn({ document }: Window, address: string, features: string): void {
  Object.assign(document.createElement('a'), { href: address, rel: features.replace(',', ' ') }).click();
}

/** Another host's page would end the mini program's web view. */
async function mayLeadTo(address: string): Promise<boolean> {
  if (!(await mayLoad(address))) return false;
  if (!isWechatMini()) return true;
  const { turnAway } = await import('@app/shared/embedded-page/page-place');
  return !(await turnAway(address, 'us'));
}
