import { DestroyRef, Injectable, inject } from '@angular/core';
import { DroppedAnswer } from '../async/dropped-answer';

/** At a login nobody has left. */
type ChangeHandler = (hasSomebodyLeft: boolean) => void;

/**
 * Tells when the app starts to work for somebody else: at login, at logout and when an agent changes company.
 * Unlike the identity stream it is silent when the same user is merely loaded, published again or given a new ticket.
 */
@Injectable({ providedIn: 'root' })
export class UserScope {
  private turn = 0;
  /** Set by `TabMemory`, which must note what the handlers then reset. */
  beforeChange?: () => void;
  private readonly handlers = new Set<ChangeHandler>();

  /** Runs `handler` at every change for as long as the calling service or component lives. */
  onChange(handler: ChangeHandler, destroyRef = inject(DestroyRef)): void {
    this.handlers.add(handler);
    destroyRef.onDestroy(() => this.handlers.delete(handler));
  }

  /** Gives a test for "the user is still the one of this moment". */
  mark(): () => boolean {
    const turn = this.turn;
    return () => turn === this.turn;
  }

  /** The outcome of `work`, or a `DroppedAnswer` when the user has changed meanwhile. */
  keep<T>(work: Promise<T>): Promise<T> {
    const isSameUser = this.mark();
    return work.finally(() => {
      if (!isSameUser()) throw new DroppedAnswer();
    });
  }

  /** For `IdentityService` alone. */
  advance(hasSomebodyLeft = true): void {
    this.turn++;
    this.beforeChange?.();
    [...this.handlers].forEach((handler) => handler(hasSomebodyLeft));
  }
}
