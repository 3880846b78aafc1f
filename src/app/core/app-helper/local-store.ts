/** Keys ignore case. False, 0 and the empty text cannot be kept: they read back as the empty text. */
export function setStorage(key: string, value: unknown): void {
  if (key) localStorage.setItem(key.toLowerCase(), JSON.stringify(value || null));
}

export function getStorage<T = string>(key: string): T | '' {
  const text = key && localStorage.getItem(key.toLowerCase());
  if (!text) return '';
  try {
    return JSON.parse(text) || '';
  } catch {
    return text as T;
  }
}

export const getHcpVersion = () => String(getStorage('apphcpversion')).trim();

export function setHcpVersion(version: string): string {
  setStorage('apphcpversion', version);
  return version;
}
