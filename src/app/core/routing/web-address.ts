import { decode, isWebAddress } from './paths';

/**
 * The http or https address that a text names, else the empty text.
 * Only an address that is encoded as a whole is decoded: in any other, an encoded "&" or "+" belongs to a value.
 */
export function webAddressOf(text: string | null | undefined): string {
  const given = (text ?? '').trim();
  const address = isWebAddress(given) ? given : decode(given);
  return isWebAddress(address) ? address : '';
}

/** Encodes what may not stand in an address, and leaves the escapes that are there as they are. */
export const encodeAddress = (address: string) => encodeURI(address).replace(/%25([\da-f]{2})/gi, '%$1');
