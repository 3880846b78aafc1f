import { FolderEntry, ShellPlugins, shellPlugin } from '@app/core/shell';

// Helpers for the app's data directory. If the file plugin fails, most of them return a fallback instead of rejecting.

export async function requirePlugin<Name extends keyof ShellPlugins>(name: Name): Promise<NonNullable<Window[Name]>> {
  const plugin = await shellPlugin(name);
  if (!plugin) throw new Error(`${name} plugin is unavailable`);
  return plugin;
}

export const hasPlugins = async (...names: (keyof ShellPlugins)[]) =>
  (await Promise.all(names.map((name) => shellPlugin(name)))).every(Boolean);

export const pathOf = (directory: string, name: string) =>
  `${directory.replace(/\/$/, '')}/${encodeURIComponent(name)}`;

export const dataPath = async (name: 'update' | 'downloadFileDir') =>
  pathOf((await requirePlugin('file')).dataDirectory, name);

async function withFiles<T>(fallback: T, work: (files: ShellPlugins['file']) => Promise<T>): Promise<T> {
  try {
    const files = await shellPlugin('file');
    return files ? await work(files) : fallback;
  } catch (reason) {
    console.warn(reason);
    return fallback;
  }
}

export const checkPathFileExists = (path: string) => withFiles(false, (files) => files.exists(path));

/** Whether the directory is there afterwards. */
export const createDir = (path: string) => withFiles(false, (files) => files.createDir(path).then(() => true));

export const listDirFiles = (path: string) =>
  withFiles<FolderEntry[]>([], async (files) => ((await files.exists(path)) ? files.list(path) : []));

export const readFileAsString = (path: string) => withFiles('', (files) => files.readAsText(path));

/** Removes a file or a directory, and tells whether it is gone. */
export const removeRecursively = (path: string) =>
  withFiles(false, async (files) => {
    if (await files.exists(path)) await files.remove(path);
    return true;
  });

/** Creates an empty file, and tells whether it did. Replaces an existing file only if `mayReplace` is true. */
export const createFile = (path: string, mayReplace: boolean) =>
  withFiles(false, async (files) => {
    if (!mayReplace && (await files.exists(path))) return false;
    await files.writeFile(path, '');
    return true;
  });

export const getParent = (path: string) => path.replace(/\/[^/]*\/?$/, '');

/** The file or directory at the path; undefined if there is none. */
export async function getFileEntry(path: string): Promise<FolderEntry | undefined> {
  const parent = getParent(path);
  return (await listDirFiles(parent)).find(({ name }) => pathOf(parent, name) === path);
}

export const checkDirExists = async (path: string) => !!(await getFileEntry(path))?.isDirectory;

/** Does not remove a directory. Tells whether a file was removed. */
export const removeFile = async (path: string) =>
  (await getFileEntry(path))?.isDirectory === false && removeRecursively(path);

export async function removeEntries(directory: string, isToGo: (entry: FolderEntry) => boolean): Promise<void> {
  const entries = (await listDirFiles(directory)).filter(isToGo);
  await Promise.all(entries.map(({ name }) => removeRecursively(pathOf(directory, name))));
}

/** Returns false if the expected value is missing or the file cannot be read. */
export async function hasMd5(path: string, md5: string | undefined): Promise<boolean> {
  const hcp = await shellPlugin('hcp');
  return !!md5 && md5 === (await hcp?.getHash(path).catch(console.warn));
}
