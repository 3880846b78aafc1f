import { DestroyRef, Injectable, inject } from '@angular/core';
import { CancelledError } from '../async/cancelled-error';

/** `hasSomebodyLeft` is false at a login, when there was no user before. */
type ChangeHandler = (hasSomebodyLeft: boolean) => void;

/**
 * Tells when the user changes: at a login, at a logout and when an agent changes the company.
 * Unlike the identity stream, it does not emit when the same user is loaded, published again or given a new ticket.
 */
@Injectable({ providedIn: 'root' })
export class UserScope {
  private turn = 0;
  /** Set by `TabMemory`, which must save the values before the handlers reset them. */
  beforeChange?: () => void;
  private readonly handlers = new Set<ChangeHandler>();

  /** Runs `handler` at every change for as long as the calling service or component lives. */
  onChange(handler: ChangeHandler, destroyRef = inject(DestroyRef)): void {
    this.handlers.add(handler);
    destroyRef.onDestroy(() => this.handlers.delete(handler));
  }

  /** Returns a function that tells whether the user is still the same as now. */
  mark(): () => boolean {
    const turn = this.turn;
    return () => turn === this.turn;
  }

  /** Returns the outcome of `work`, or rejects with a `CancelledError` if the user has changed meanwhile. */
  keep<T>(work: Promise<T>): Promise<T> {
    const isSameUser = this.mark();
    return work.finally(() => {
      if (!isSameUser()) throw new CancelledError();
    });
  }

  /** For `IdentityService` alone. */
  advance(hasSomebodyLeft = true): void {
    this.turn++;
    this.beforeChange?.();
    [...this.handlers].forEach((handler) => handler(hasSomebodyLeft));
  }
}
