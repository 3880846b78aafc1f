import { Injectable } from '@angular/core';
import { get, set } from 'idb-keyval';
import { firstOf } from '../async/timers';

const WAITS = 3;
const WAIT = 500;

/** Until the store answers again nobody waits for it: a page that asks several times would add up the waits. */
let isSilent = false;

async function ask<T>(request: () => Promise<T>): Promise<T | undefined> {
  try {
    let isWaiting = true;
    const answer = request().finally(() => (isWaiting = isSilent = false));
    // While a slow phone is busy starting the app, one long wait would end before an answer that has come is heard.
    for (let waits = isSilent ? 0 : WAITS; waits && isWaiting; waits--) await firstOf(answer, WAIT, () => undefined);
    return await firstOf(answer, 0, () => void (isSilent = true));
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
