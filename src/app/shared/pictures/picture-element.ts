import { AppHelper } from '@app/core/app-helper/app-helper';
import { splitAt } from '@app/core/routing/paths';
import { absolute, withStamp } from './failover';

export const FADE_MS = 200;

/** Makes the browser load the picture again. Data and blob addresses would not work with a query. */
export const addVersion = (address: string) =>
  !address || address.includes('data:image') || address.startsWith('blob:') ? address : withStamp(address, Date.now());

export const getNormalizeUrl = (address?: string) => splitAt(address ?? '', '?v')[0];

export function isSamePicture(one: string, other?: string): boolean {
  const comparable = (address: string) => getNormalizeUrl(absolute(address)).toLowerCase();
  return !!other && comparable(one) === comparable(other);
}

export function showPicture(element: HTMLElement, address: string | undefined, isPreventBgImage = false): void {
  if (!address) return;
  if (element instanceof HTMLImageElement) {
    if (element.getAttribute('src') !== address) element.src = address;
  } else if (!isPreventBgImage) element.style.backgroundImage = `url("${CSS.escape(address)}")`;
}

export function addFade(element: HTMLElement): void {
  element.style.transition = `opacity ${FADE_MS}ms`;
}

/** Shows the first of the addresses that loads, and the app's own picture when none does. */
export function showFirstWorking(image: HTMLImageElement, addresses: (string | undefined)[]): void {
  const [first, ...others] = addresses.filter(Boolean);
  image.onerror = null;
  if (first) {
    image.onerror = () => {
      image.setAttribute('istryloadlocalassetsimg', 'true');
      showFirstWorking(image, others);
    };
  }
  image.src = first ?? AppHelper.getFailoverDefaultUrl();
}
