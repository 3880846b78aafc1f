import { AppHelper } from '@app/core/app-helper/app-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { Namer } from '../links/outside-consent';
import { isOnDomain, isOwnPage, ownDomain } from '../links/own-server';

/**
 * "browser" is the shell's in-app browser, "outside" the phone's own. Without a shell, "outside" only offers the address to copy.
 */
export type PagePlace = 'frame' | 'browser' | 'outside';

/**
 * Where a web page may stand. In the shell, a stranger's page in a frame could become the app: on iPhones it may call the plugins,
 * and Android serves all of the phone's files, also those that the page has stored, as pages of the app. In the in-app browser
 * it could pose as ours, and use the camera unasked. WeChat ends a mini program's web view for another host's page in a frame.
 */
export async function placeOf(address: string, namedBy: Namer): Promise<PagePlace> {
  return (await mayBeFramed(address)) ? 'frame' : placeWithoutFrame(namedBy);
}

async function mayBeFramed(address: string): Promise<boolean> {
  if (!AppHelper.isApp()) return !AppHelper.isWechatMini() || isOwnPage(address);
  // An iPhone's shell was told this domain when it was made, and frames no other host that the server names.
  return AppHelper.isIos() ? isOnDomain(ownDomain(), address) : isOwnPage(address);
}

/** Where a page goes that may not stand in a frame, or has led out of its own. */
export const placeWithoutFrame = (namedBy: Namer): Exclude<PagePlace, 'frame'> =>
  AppHelper.isApp() && namedBy === 'us' ? 'browser' : 'outside';

/** Turns a page away that may not stand in the app: it opens outside. Tells whether that was so. */
export async function turnAway(address: string, namedBy: Namer): Promise<boolean> {
  const isOutside = (await placeOf(address, namedBy)) === 'outside';
  if (isOutside) await showOutside(address);
  return isOutside;
}

/** Opens the phone's own browser, which names the address that it shows. Outside the shell, it can only offer the address. */
export async function showOutside(address: string): Promise<void> {
  if (AppHelper.isApp()) return AppHelper.openInSystemBrowser(address);
  await AppHelper.injector.get(Overlays).openPopover(
    import('./copy-address.component').then((m) => m.CopyAddressComponent),
    { address },
    { cssClass: 'ui-panel' },
  );
}
