import { Injectable } from '@angular/core';
import { get, set } from 'idb-keyval';
import { firstOf } from '../async/timers';

const PATIENCE = 1500;

/** Until the store answers again nobody waits for it: a page that asks several times would add up the waits. */
let isSilent = false;

async function ask<T>(request: () => Promise<T>): Promise<T | undefined> {
  try {
    const answer = request().finally(() => (isSilent = false));
    return await firstOf(answer, isSilent ? 0 : PATIENCE, () => void (isSilent = true));
  } catch (error) {
    console.warn(error);
    return undefined;
  }
}

/**
 * The device's store for caches and histories. Calls made while it opens wait for it, but not for long.
 * A store that is full, switched off or silent acts like an empty one: nothing in it is worth failing for.
 */
@Injectable({ providedIn: 'root' })
export class StorageService {
  get<T>(key: string): Promise<T | undefined> {
    return ask(() => get<T>(key));
  }

  set(key: string, value: unknown): Promise<void> {
    return ask(() => set(key, value));
  }
}
