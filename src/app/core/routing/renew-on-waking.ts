import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { fromEvent } from 'rxjs';
import { OrderChanges } from '../async/order-changes';
import { Timers } from '../async/timers';
import { normalizePath } from './paths';

const RETRY_PAUSE = 3000;

/**
 * Calls `renew` when the phone is taken up again with this page in front, unless `shown` is being loaded anyway. Call it while
 * the page is built. Nobody has tapped: ask without the loading overlay and with `NO_REDIRECT`, and keep what is shown until
 * the answer is there. Where `renew` ends with false, it has failed, and is called once more: a phone just taken up may have no
 * network yet. It must end with nothing if there was nothing to ask, or if nobody waits for the answer any more.
 */
export function renewOnWaking(shown: { readonly isLoading: boolean }, renew: () => Promise<boolean | undefined>): void {
  const changes = inject(OrderChanges);
  const router = inject(Router);
  const timers = new Timers();
  // A page learns that it is left, but a tab is told nothing of the pages above all tabs.
  const ownPath = normalizePath(router.url);
  let mayRetry = false;

  async function renewInFront(): Promise<void> {
    // Who comes back from a payment in another app is still paying.
    const isAtRest = !document.hidden && !changes.isAnyRunning && !shown.isLoading;
    if (!isAtRest || normalizePath(router.url) !== ownPath) return;
    const hasAnswer = await renew();
    if (hasAnswer !== false || !mayRetry) return;
    mayRetry = false;
    timers.after(RETRY_PAUSE, renewInFront);
  }

  fromEvent(document, 'visibilitychange')
    .pipe(takeUntilDestroyed())
    // On a new day, `injectQuery` enters the page anew at the same moment, and that loads it.
    .subscribe(() => {
      mayRetry = true;
      timers.cancelAll();
      timers.after(0, renewInFront);
    });
}
