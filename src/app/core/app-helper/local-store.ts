import { readLocal, writeLocal } from '../storage/local-storage';

/** Keys ignore case. False, 0 and the empty text cannot be kept: they read back as the empty text. */
export function setStorage(key: string, value: unknown): void {
  if (key) writeLocal(key.toLowerCase(), JSON.stringify(value || null));
}

export function getStorage<T = string>(key: string): T | '' {
  const text = key && readLocal(key.toLowerCase());
  if (!text) return '';
  try {
    return JSON.parse(text) || '';
  } catch {
    return text as T;
  }
}

/** Returns an empty text if the value is not a text: other pages of the same site write to this storage too. */
export function getStoredText(key: string): string {
  const value = getStorage<unknown>(key);
  return typeof value === 'string' ? value : '';
}

export const getHcpVersion = () => String(getStorage('apphcpversion')).trim();

export function setHcpVersion(version: string): string {
  setStorage('apphcpversion', version);
  return version;
}
