import { NO_NETWORK } from './import-whole';
import { Timers } from './timers';

const RETRY_MS = 5000;

/**
 * For `@defer (when script.isFetched)`: loads a script again if the network fails. `@defer` itself never tries again, and its
 * placeholder would stay until a reload. Create it in a field initialiser.
 */
export class DeferredScript {
  private readonly timers = new Timers();
  private isAsked = false;
  private isSettled = false;

  constructor(private readonly load: () => Promise<unknown>) {}

  /** The first read starts to load the script, so a part of the page that is not rendered loads nothing. */
  get isFetched(): boolean {
    if (!this.isAsked) void this.fetch();
    return this.isSettled;
  }

  private async fetch(): Promise<void> {
    this.isAsked = true;
    try {
      await this.load();
    } catch (failure) {
      // Otherwise a new release has replaced the script: a retry does not help, and `@defer` reports the error.
      if (String(failure).includes(NO_NETWORK)) return void this.timers.after(RETRY_MS, () => this.fetch());
    }
    this.isSettled = true;
  }
}
