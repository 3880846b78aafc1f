import { decode } from '@app/core/routing/paths';
import { shellPlugin } from '@app/core/shell';

/** Replaces full-width characters and special dashes, which some keyboards type, with those that a phone knows. */
const plain = (text: string) => text.normalize('NFKC').replace(/[\u2010-\u2015]/g, '-');

/** The first phone number in a text or in an encoded link. It has no "*" and "#", because these are commands for a phone. */
const numberIn = (text = '') => /\+?\d[\d\s()-]*/.exec(plain(decode(text)))?.[0].replace(/[\s()]/g, '');

/** Opens the phone's dialler with the number, so that the user can check it before calling. */
export function openDialler(text?: string): void {
  const number = numberIn(text);
  if (number) Object.assign(document.createElement('a'), { href: `tel:${number}` }).click();
}

/** Calls at once in the shell. */
export async function dial(text?: string): Promise<void> {
  const number = numberIn(text);
  if (!number) return;
  const plugin = await shellPlugin('call');
  // Without the right to call, the phone's own dialler still opens.
  const isCalling = await plugin?.callNumber(number, true).then(
    () => true,
    () => false,
  );
  if (!isCalling) openDialler(number);
}
