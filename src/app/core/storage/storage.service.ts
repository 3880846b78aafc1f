import { Injectable } from '@angular/core';
import { get, set } from 'idb-keyval';

/**
 * The device's store for caches and histories. Calls made while it opens wait for it.
 * A store that is full or switched off acts like an empty one: nothing in it is worth failing for.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  async get<T>(key: string): Promise<T | undefined> {
    try {
      return await get<T>(key);
    } catch (error) {
      console.warn(error);
      return undefined;
    }
  }

  async set(key: string, value: unknown): Promise<void> {
    try {
      await set(key, value);
    } catch (error) {
      console.warn(error);
    }
  }
}
