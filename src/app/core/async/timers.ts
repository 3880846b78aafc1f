import { DestroyRef, inject } from '@angular/core';

export type Cancel = () => void;

export const delay = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms));

/** Returns the outcome of `work`. If it takes longer than `ms`, returns the value of `onTimeout`, or rejects with its error. */
export function withTimeout<T, Fallback>(
  work: Promise<T>,
  ms: number,
  onTimeout: () => Fallback,
): Promise<T | Fallback> {
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise((resolve) => (timer = setTimeout(resolve, ms))).then(onTimeout);
  return Promise.race([work, timeout]).finally(() => clearTimeout(timer));
}

/** Timers that end with their component or service. Create it in a field initialiser. */
export class Timers {
  private readonly running = new Set<Cancel>();
  private readonly destroyRef = inject(DestroyRef);

  constructor() {
    this.destroyRef.onDestroy(() => this.cancelAll());
  }

  after(ms: number, work: () => void): Cancel {
    const timer = setTimeout(() => {
      cancel();
      work();
    }, ms);
    const cancel = this.track(() => clearTimeout(timer));
    return cancel;
  }

  every(ms: number, work: () => void): Cancel {
    const timer = setInterval(work, ms);
    return this.track(() => clearInterval(timer));
  }

  cancelAll(): void {
    this.running.forEach((cancel) => cancel());
  }

  private track(stop: () => void): Cancel {
    const cancel = () => {
      stop();
      this.running.delete(cancel);
    };
    this.running.add(cancel);
    if (this.destroyRef.destroyed) cancel();
    return cancel;
  }
}

/** Resolves once what has been changed so far is on screen: a timer set within a frame runs after its paint. */
export function nextPaint(): Promise<void> {
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
}
