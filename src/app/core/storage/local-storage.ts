/** What the browser refused to keep. It holds until the app is reloaded. */
const unsaved = new Map<string, string | null>();

/** Never throws: a browser may forbid the local storage altogether. */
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
    // After a reload the old value would count again: the last user's ticket, for one.
    if (text !== null) writeLocal(key, null);
    unsaved.set(key, text);
  }
}
