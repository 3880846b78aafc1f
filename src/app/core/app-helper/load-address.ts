import { isHandOver } from '../routing/web-address';
import { isWechatMini } from './platform';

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

export async function openWindow(address: string, features = 'noopener'): Promise<void> {
  if (await mayLeadTo(address)) window.open(address, '_blank', features);
}

/** Another host's page would end the mini program's web view. */
async function mayLeadTo(address: string): Promise<boolean> {
  if (!(await mayLoad(address))) return false;
  if (!isWechatMini()) return true;
  const { turnAway } = await import('@app/shared/embedded-page/page-place');
  return !(await turnAway(address, 'us'));
}
