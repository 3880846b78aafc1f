import { DestroyRef, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';

/** The request of a recovery page's button. Only one runs at a time, and it is cancelled when the page is destroyed. */
export class RecoveryStep {
  message = '';
  private readonly request = new LatestRequest();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.request.cancel());
  }

  get isRunning(): boolean {
    return this.request.isLoading;
  }

  async run<T>(ask: () => Promise<T>, proceed: (answer: T) => void): Promise<void> {
    if (this.isRunning) return;
    this.message = '';
    await this.request.run(ask, proceed, (reason) => (this.message = AppHelper.getMsg(reason)));
  }
}
