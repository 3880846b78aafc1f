import { strFromU8, unzipSync } from 'fflate/browser';

const HEADER = { signature: 0x04034b50, methodAt: 8, nameLengthAt: 26, nameAt: 30 };
const STORED_OR_DEFLATED = [0, 8];

/**
 * A zip names each entry twice, in its index and before its data, and a plugin may believe either: both are given.
 * Unpacks nothing. Throws when the bytes are no zip.
 */
export function entryNames(zip: ArrayBuffer): string[] {
  const bytes = new Uint8Array(zip);
  return [...namesInIndex(bytes), ...namesInHeaders(bytes)];
}

function namesInIndex(bytes: Uint8Array): string[] {
  const names: string[] = [];
  const filter = ({ name }: { name: string }) => {
    names.push(name);
    return false;
  };
  unzipSync(bytes, { filter });
  return names;
}

/** Searches all bytes, since the index may leave an entry out. */
function namesInHeaders(bytes: Uint8Array): string[] {
  const view = new DataView(bytes.buffer);
  const names: string[] = [];
  for (let at = 0; at + HEADER.nameAt < bytes.length; at++) {
    if (view.getUint32(at, true) !== HEADER.signature) continue;
    // Packed data holds the signature by chance now and then, but hardly with a method behind it.
    if (!STORED_OR_DEFLATED.includes(view.getUint16(at + HEADER.methodAt, true))) continue;
    const start = at + HEADER.nameAt;
    names.push(strFromU8(bytes.subarray(start, start + view.getUint16(at + HEADER.nameLengthAt, true))));
  }
  return names;
}
