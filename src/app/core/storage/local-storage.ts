/** Values that the browser refused to store. They are kept until the app is reloaded. */
const unsaved = new Map<string, string | null>();

/** Never throws, even if the browser blocks the local storage. */
export function readLocal(key: string): string | null {
  if (unsaved.has(key)) return unsaved.get(key) ?? null;
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Null removes the entry. Never throws, whether the storage is forbidden or full. */
export function writeLocal(key: string, text: string | null): void {
  try {
    if (text === null) localStorage.removeItem(key);
    else localStorage.setItem(key, text);
    unsaved.delete(key);
  } catch {
    // Remove the old value, such as the last user's ticket: a reload would read it again.
    if (text !== null) writeLocal(key, null);
    unsaved.set(key, text);
  }
}
