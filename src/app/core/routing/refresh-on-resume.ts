import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { fromEvent } from 'rxjs';
import { OrderChanges } from '../async/order-changes';
import { Timers } from '../async/timers';
import { normalizePath } from './paths';

const RETRY_PAUSE = 3000;

/**
 * Calls `renew` when the user returns to the app and this page is in front, unless `shown` is already loading. Call it while the
 * page is created. The user has not tapped, so `renew` must use `NO_REDIRECT` and no loading overlay, and keep the old data until
 * the answer arrives. If it resolves to false, the request has failed and is repeated once, because a phone that has just woken
 * up may have no network yet. If there was nothing to request, or the answer is no longer needed, it must resolve to undefined.
 */
export function refreshOnResume(
  shown: { readonly isLoading: boolean },
  renew: () => Promise<boolean | undefined>,
): void {
  const changes = inject(OrderChanges);
  const router = inject(Router);
  const timers = new Timers();
  // A page is told when it is left, but a tab is not told of pages that open above all tabs. So this compares the address.
  const ownPath = normalizePath(router.url);
  let mayRetry = false;

  async function renewInFront(): Promise<void> {
    // If the user returns from a payment in another app, the payment is still running.
    const isAtRest = !document.hidden && !changes.isAnyRunning && !shown.isLoading;
    if (!isAtRest || normalizePath(router.url) !== ownPath) return;
    const hasAnswer = await renew();
    if (hasAnswer !== false || !mayRetry) return;
    mayRetry = false;
    timers.after(RETRY_PAUSE, renewInFront);
  }

  fromEvent(document, 'visibilitychange')
    .pipe(takeUntilDestroyed())
    // On a new day, `injectQuery` emits at the same moment, and the page loads anyway.
    .subscribe(() => {
      mayRetry = true;
      timers.cancelAll();
      timers.after(0, renewInFront);
    });
}
