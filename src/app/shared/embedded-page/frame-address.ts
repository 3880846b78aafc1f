import { AppHelper } from '@app/core/app-helper/app-helper';
import { webAddressOf } from '@app/core/routing/web-address';

// The mark counts anywhere in the address, and the parameter goes at the very end: framed pages with hash routes read it there.
function withParameter(address: string, mark: string, parameter: string): string {
  return address.includes(mark) ? address : `${address}${address.includes('?') ? '&' : '?'}${parameter}`;
}

/** The address that tells a page that the app shows it; the empty text for anything but http and https. */
export function getUrl(given: string | null | undefined): string {
  let address = webAddressOf(given);
  if (!address) return '';
  address = withParameter(address, 'opentype=iframe', 'opentype=iframe');
  if (AppHelper.isIos()) address = withParameter(address, 'isIos', 'isIos=true');
  return withParameter(address, 'lang', `lang=${encodeURIComponent(AppHelper.getLanguage())}`);
}

/** Gets a reload past the web view's cache. */
export const appenVersion = (address: string) => withParameter(address, 'v_v=', `v_v=${Date.now()}`);

export const isImage = (address: string) => /\.(gif|jpe?g|png)/i.test(address);
