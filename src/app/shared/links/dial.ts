import { decode } from '@app/core/routing/paths';
import { shellPlugin } from '@app/core/shell';

/** With the digits, brackets and dashes that a phone knows, whatever keyboard they were typed on. */
const plain = (text: string) => text.normalize('NFKC').replace(/[\u2010-\u2015]/g, '-');

/** The first number in the text, or in a link with encoded blanks. The rest stays out: to a phone, "*" and "#" are commands. */
const numberIn = (text = '') => /\+?\d[\d\s()-]*/.exec(plain(decode(text)))?.[0].replace(/[\s()]/g, '');

/** Puts the number into the phone's dialler, where the user may read it before he calls. */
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
