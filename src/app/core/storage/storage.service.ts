import { Injectable } from '@angular/core';
import { get, set } from 'idb-keyval';
import { withTimeout } from '../async/timers';

const WAITS = 3;
const WAIT = 500;

/** The store has not answered in time. Later calls don't wait for it: if a page makes several, the waits would add up. */
let isSilent = false;

async function ask<T>(request: () => Promise<T>): Promise<T | undefined> {
  try {
    let isWaiting = true;
    const answer = request().finally(() => (isWaiting = isSilent = false));
    // Several short waits: while a slow phone is starting the app, one long timer could end before the answer is processed.
    for (let waits = isSilent ? 0 : WAITS; waits && isWaiting; waits--)
      await withTimeout(answer, WAIT, () => undefined);
    return await withTimeout(answer, 0, () => void (isSilent = true));
  } catch (error) {
    console.warn(error);
    return undefined;
  }
}

/**
 * Stores caches and histories on the device. Calls wait a short time while the store opens.
 * If the store is full, disabled or does not answer, it acts like an empty one and never rejects.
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
