import { strFromU8, unzipSync } from 'fflate/browser';

const HEADER = { signature: 0x04034b50, methodAt: 8, nameLengthAt: 26, nameAt: 30 };
const STORED_OR_DEFLATED = [0, 8];

/**
 * The names of all entries. A zip contains each name twice, in its index and before the data, and a plugin may use either of
 * them. So both are returned. Unpacks nothing. Throws if the bytes are no zip.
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
    // Compressed data may contain the signature by chance, but rarely with a valid method after it.
    if (!STORED_OR_DEFLATED.includes(view.getUint16(at + HEADER.methodAt, true))) continue;
    const start = at + HEADER.nameAt;
    names.push(strFromU8(bytes.subarray(start, start + view.getUint16(at + HEADER.nameLengthAt, true))));
  }
  return names;
}
