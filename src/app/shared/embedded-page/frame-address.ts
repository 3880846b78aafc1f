import { AppHelper } from '@app/core/app-helper/app-helper';
import { withQuery } from '@app/core/routing/paths';
import { webAddressOf } from '@app/core/routing/web-address';

const LANGUAGE_CODE = /^[a-z]{2,3}([-_][a-z]{2,4})?$/i;

// `mark` may occur anywhere in the address.
function withParameter(address: string, mark: string, parameter: string): string {
  return address.includes(mark) ? address : withQuery(address, parameter);
}

/** The address with parameters that tell the page that the app shows it. Empty unless the address is http or https. */
export function getUrl(given: string | null | undefined): string {
  let address = webAddressOf(given);
  if (!address) return '';
  address = withParameter(address, 'opentype=iframe', 'opentype=iframe');
  if (AppHelper.isIos()) address = withParameter(address, 'isIos', 'isIos=true');
  // Only a language code is added: the stored text may be anything, even a ticket, and the page may belong to anyone.
  const language = AppHelper.getLanguage();
  return LANGUAGE_CODE.test(language) ? withParameter(address, 'lang', `lang=${language}`) : address;
}

/** Makes the address unique, so that a reload does not use the web view's cache. */
export const appenVersion = (address: string) => withParameter(address, 'v_v=', `v_v=${Date.now()}`);

export const isImage = (address: string) => /\.(gif|jpe?g|png)/i.test(address);
