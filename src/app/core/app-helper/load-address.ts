import { isHandOver } from '../routing/web-address';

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
  void mayLoad(address).then((isAllowed) => isAllowed && location.assign(address));
}

export async function openWindow(address: string, features = 'noopener'): Promise<void> {
  if (await mayLoad(address)) window.open(address, '_blank', features);
}
