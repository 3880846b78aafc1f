import { AppHelper } from '@app/core/app-helper/app-helper';

/** Older entries are deleted, because the order list has shown their result by then. */
const LIFETIME = 2 * 60 * 60_000;

export interface ExpiringEntry {
  /** When it was noted, in milliseconds. */
  since: number;
}

/** Absolute: if the phone's clock is set back, the age is negative, and the entry would not expire. */
export const ageOf = ({ since }: ExpiringEntry) => Math.abs(Date.now() - since);

/** Stores requests without a known result on the device, because the app may be reloaded or killed before the result. */
export class ExpiringStorage<Entry extends ExpiringEntry> {
  constructor(private readonly storageKey: string) {}

  get(name: string): Entry | undefined {
    return this.read().get(name);
  }

  set(name: string, entry: Entry): void {
    this.write(this.read().set(name, entry));
  }

  delete(name: string): void {
    const entries = this.read();
    entries.delete(name);
    this.write(entries);
  }

  private read(): Map<string, Entry> {
    const stored = Object.entries<Entry>(AppHelper.getStorage<Record<string, Entry>>(this.storageKey) || {});
    return new Map(stored.filter(([, entry]) => ageOf(entry) < LIFETIME));
  }

  private write(entries: Map<string, Entry>): void {
    AppHelper.setStorage(this.storageKey, Object.fromEntries(entries));
  }
}
