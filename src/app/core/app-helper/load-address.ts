import { withTimeout } from '../async/timers';
import { isEnglish } from '../language/language';
import { isHandOver } from '../routing/web-address';
import { isDingtalkH5, isInWechat, isWechatMini } from './platform';

/** The longest time that a web view needs to show a new page above the app. */
const COVERING_TIME = 500;

/**
 * Whether an address may be loaded. If it would log in another screen, the user is asked first. Each function that loads an
 * address calls this itself, because its callers could forget it.
 */
export async function mayLoad(address: string): Promise<boolean> {
  if (!isHandOver(address)) return true;
  const { allowsHandOver } = await import('@app/shared/links/outside-consent');
  return allowsHandOver(address);
}

/** Opens the address in place of the app. */
export function redirect(address: string): void {
  void mayLeadTo(address).then((isAllowed) => isAllowed && location.assign(address));
}

const blockedTip = () => (isEnglish() ? 'Your browser has blocked the new window' : '浏览器拦截了新窗口');

/**
 * Opens a new window or, if the browser blocks it, replaces the app. WebKit blocks new windows after any wait, so this is only
 * for pages on which the user types nothing.
 */
export async function openWindow(address: string, features = 'noopener'): Promise<void> {
  if (!(await mayLeadTo(address)) || (await tryNewWindow(address, features))) return;
  if (window.parent === window) return followIn(window, address, features);
  // The app is in a company portal's iframe, and the site may refuse to be shown there.
  const { showOutside } = await import('@app/shared/embedded-page/page-place');
  // Not awaited, because the link counts as handled when the panel opens.
  void showOutside(address);
}

/** Opens a new window. If the browser blocks it, rejects with a text for the user: another tap may help. */
export async function openBeside(address: string): Promise<void> {
  if ((await mayLeadTo(address)) && !(await tryNewWindow(address, 'noopener'))) throw blockedTip();
}

/** Returns whether the window has opened, as far as the browser tells. */
async function tryNewWindow(address: string, features: string): Promise<boolean> {
  // Only here does `window.open` get the `features`. With "noopener" it does not tell whether a window has opened, but these web
  // views may not tell it anyway.
  if (isInWechat() || isDingtalkH5()) {
    window.open(address, '_blank', features);
    return true;
  }
  const isPrivate = features.includes('noreferrer');
  const opened = window.open(isPrivate ? '' : address, '_blank');
  if (!opened) return !isPrivate && (await isBeingCovered());
  opened.opener = null;
  if (isPrivate) followIn(opened, address, features);
  return true;
}

/** Some apps' web views open the page, but `window.open` returns null as if they had blocked it. */
function isBeingCovered(): Promise<boolean> {
  const isHidden = new Promise<boolean>((resolve) =>
    document.addEventListener('visibilitychange', () => resolve(document.hidden), { once: true }),
  );
  return withTimeout(isHidden, COVERING_TIME, () => false);
}

/** Opens an address by a link, which can hide the app's own address from the opened page. */
function followIn({ document }: Window, address: string, features: string): void {
  Object.assign(document.createElement('a'), { href: address, rel: features.replace(',', ' ') }).click();
}

/** Whether the app may open this address. In the mini program, a page of another host would end the web view. */
async function mayLeadTo(address: string): Promise<boolean> {
  if (!(await mayLoad(address))) return false;
  if (!isWechatMini()) return true;
  const { turnAway } = await import('@app/shared/embedded-page/page-place');
  return !(await turnAway(address, 'us'));
}
