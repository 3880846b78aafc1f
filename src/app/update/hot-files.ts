import { parseJson } from '@app/core/models/base.models';

export const HASH_LIST = 'filesHash.json';

export interface FileHash {
  /** Relative to "www". */
  file: string;
  hash?: string;
}

/** An entry that could leave its directory could overwrite any file of the app. */
export function staysInside(entryName: string): boolean {
  // The plugin gets addresses. In an address, "%2e" is a dot, and a tab is ignored.
  const name = entryName.replace(/%(2e|2f|5c)/gi, decodeURIComponent).trim();
  return !/^(\/|[^/]*:)|[\\\p{Cc}]/u.test(name) && !name.split('/').includes('..');
}

/** The unpacked files with their hashes from the list; undefined if the list does not match the files. */
export function expectedHashes(unpacked: string[], listText: string): FileHash[] | undefined {
  const list = parseJson<FileHash[]>(listText);
  if (!Array.isArray(list)) return undefined;
  const files = unpacked.filter((file) => file !== HASH_LIST && !file.endsWith('.zip'));
  const hashes = new Map(list.map(({ file, hash }) => [file, hash]));
  if (files.length !== list.length || !files.every((file) => hashes.has(file))) return undefined;
  return files.map((file) => ({ file, hash: hashes.get(file) }));
}

/** Replaces a base of "/" in the start page by the page's own directory. A page without a base stays unchanged. */
export function withOwnBase(html: string, pageAddress: string): string {
  const directory = pageAddress.replace(/^[^/]*\/\/[^/]*/, '').replace(/[^/]*$/, '');
  return html.replace(/(<base\s(?:[^>]*\s)?href=")\/"/i, (_, opening: string) => `${opening}${directory}"`);
}
