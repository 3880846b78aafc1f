import { NO_NETWORK } from './import-whole';
import { Timers } from './timers';

const RETRY_MS = 5000;

/**
 * For `@defer (when script.isFetched)`: by itself, `@defer` would never try again after a failure, and its placeholder
 * would stay until a reload. Create it in a field initialiser.
 */
export class DeferredScript {
  private readonly timers = new Timers();
  private isAsked = false;
  private isSettled = false;

  constructor(private readonly load: () => Promise<unknown>) {}

  /** The first look begins to fetch it, so a part of the page that isn't drawn costs nothing. */
  get isFetched(): boolean {
    if (!this.isAsked) void this.fetch();
    return this.isSettled;
  }

  private async fetch(): Promise<void> {
    this.isAsked = true;
    try {
      await this.load();
    } catch (failure) {
      // Else a release has replaced the script: no retry helps, and `@defer` reports it.
      if (String(failure).includes(NO_NETWORK)) return void this.timers.after(RETRY_MS, () => this.fetch());
    }
    this.isSettled = true;
  }
}
