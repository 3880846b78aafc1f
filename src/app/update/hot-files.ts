import { parseJson } from '@app/core/models/base.models';

export const HASH_LIST = 'filesHash.json';

export interface FileHash {
  /** Relative to "www". */
  file: string;
  hash?: string;
}

/** An entry that could leave its directory could overwrite any file of the app. */
export const staysInside = (entryName: string) =>
  !/^(\/|[a-z]:)|\\/i.test(entryName) && !entryName.split('/').includes('..');

/** Each of the unpacked files with the hash that the list gives it; nothing when the list is about other files. */
export function expectedHashes(unpacked: string[], listText: string): FileHash[] | undefined {
  const list = parseJson<FileHash[]>(listText);
  if (!Array.isArray(list)) return undefined;
  const files = unpacked.filter((file) => file !== HASH_LIST && !file.endsWith('.zip'));
  const hashes = new Map(list.map(({ file, hash }) => [file, hash]));
  if (files.length !== list.length || !files.every((file) => hashes.has(file))) return undefined;
  return files.map((file) => ({ file, hash: hashes.get(file) }));
}

/** The start page with a base of "/" turned into its own directory. A page without one needs none. */
export function withOwnBase(html: string, pageAddress: string): string {
  const directory = pageAddress.replace(/^[^/]*\/\/[^/]*/, '').replace(/[^/]*$/, '');
  return html.replace(/(<base\s(?:[^>]*\s)?href=")\/"/i, (_, opening: string) => `${opening}${directory}"`);
}
