import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { AddressSource } from '../links/outside-consent';
import { isOnDomain, isOwnPage, ownDomain } from '../links/own-server';

/**
 * "browser" is the shell's in-app browser, "outside" the phone's own. Without a shell, "outside" only offers the address to copy.
 */
export type PagePlace = 'frame' | 'browser' | 'outside';

/**
 * Where a web page may be shown. In the shell, a foreign page in a frame could take over the app: on iPhones it can call the
 * plugins, and Android serves all files of the phone, also those that the page has stored, as pages of the app. In the in-app
 * browser it could look like our page, and use the camera unasked. WeChat closes a mini program's web view if a frame shows
 * another host.
 */
export async function placeOf(address: string, namedBy: AddressSource): Promise<PagePlace> {
  return (await mayBeFramed(address)) ? 'frame' : placeWithoutFrame(namedBy);
}

async function mayBeFramed(address: string): Promise<boolean> {
  if (!AppHelper.isApp()) return !AppHelper.isWechatMini() || isOwnPage(address);
  // An iPhone's shell is built for this domain only. It blocks frames of other hosts, even if the server names them.
  return AppHelper.isIos() ? isOnDomain(ownDomain(), address) : isOwnPage(address);
}

/** Where to show a page that may not be framed, or that has tried to leave its frame for another host. */
export const placeWithoutFrame = (namedBy: AddressSource): Exclude<PagePlace, 'frame'> =>
  AppHelper.isApp() && namedBy === 'us' ? 'browser' : 'outside';

/** If a page may not be shown in the app, opens it outside. Resolves with true if it did so. */
export async function turnAway(address: string, namedBy: AddressSource): Promise<boolean> {
  const isOutside = (await placeOf(address, namedBy)) === 'outside';
  if (isOutside) await showOutside(address);
  return isOutside;
}

/** Opens the phone's own browser, which shows the address to the user. Outside the shell, only offers the address to copy. */
export async function showOutside(address: string): Promise<void> {
  if (AppHelper.isApp()) return AppHelper.openInSystemBrowser(address);
  await AppHelper.injector.get(Overlays).openPopover(
    import('./copy-address.component').then((m) => m.CopyAddressComponent),
    { address },
    { cssClass: 'ui-panel' },
  );
}
