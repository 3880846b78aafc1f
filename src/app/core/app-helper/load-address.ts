import { firstOf } from '../async/timers';
import { isEnglish } from '../language/language';
import { isHandOver } from '../routing/web-address';
import { isDingtalkH5, isInWechat, isWechatMini } from './platform';

/** A web view takes that long, at most, to lay a new page over the app. */
const COVERING_TIME = 500;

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
  if (!(await mayLeadTo(address)) || (await tryNewWindow(address, features))) return;
  if (window.parent === window) return followIn(window, address, features);
  // The app stands in a company portal's frame, in which the site may refuse to be shown.
  const { showOutside } = await import('@app/shared/embedded-page/page-place');
  // The link is handled once the panel opens; nobody waits for it to close.
  void showOutside(address);
}

/** In a new window alone. Rejects with a text to show when the browser blocks that; a further tap may help. */
export async function openBeside(address: string): Promise<void> {
  if ((await mayLeadTo(address)) && !(await tryNewWindow(address, 'noopener'))) throw blockedTip();
}

/** Tells whether it has opened, as far as anybody can know. */
async function tryNewWindow(address: string, features: string): Promise<boolean> {
  // Only here does `window.open` get the `features`: "noopener" hides whether a window has opened,
  // and these web views may not tell it anyway.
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

/** Some apps' web views open the page and give nothing, as if they had blocked it. */
function isBeingCovered(): Promise<boolean> {
  const isHidden = new Promise<boolean>((resolve) =>
    document.addEventListener('visibilitychange', () => resolve(document.hidden), { once: true }),
  );
  return firstOf(isHidden, COVERING_TIME, () => false);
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
