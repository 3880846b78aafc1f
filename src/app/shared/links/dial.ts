import { shellPlugin } from '@app/core/shell';

/** Calls the first number in the text. The rest stays out: to a phone, "*" and "#" are commands. */
export async function dial(text?: string): Promise<void> {
  const number = /\+?\d[\d\s()-]*/.exec(text ?? '')?.[0].replace(/[\s()]/g, '');
  if (!number) return;
  const plugin = await shellPlugin('call');
  // Without the right to call, the phone's own dialler still opens.
  const isCalling = await plugin?.callNumber(number, true).then(
    () => true,
    () => false,
  );
  if (!isCalling) Object.assign(document.createElement('a'), { href: `tel:${number}` }).click();
}
