import { unzipSync } from 'fflate/browser';

/** Unpacks nothing. Throws when the bytes are no zip. */
export function entryNames(zip: ArrayBuffer): string[] {
  const names: string[] = [];
  const filter = ({ name }: { name: string }) => {
    names.push(name);
    return false;
  };
  unzipSync(new Uint8Array(zip), { filter });
  return names;
}
