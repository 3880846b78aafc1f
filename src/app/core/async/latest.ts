import { DroppedAnswer } from './dropped-answer';

/** Lets the newest of overlapping loads win, and tells a screen whether it is loading or has failed. */
export class Latest {
  isLoading = false;
  /** Why the newest load failed, fit for `AppHelper.getMsg`; nothing otherwise. */
  failure: unknown;
  private turn = 0;
  private endFormer?: () => void;

  /**
   * Hands the answer to `apply` unless a newer load has begun; work of several steps asks `isCurrent` between them.
   * Never rejects: it tells whether the answer was applied, and ends with false as soon as that can't happen any more.
   */
  run<T>(
    load: (isCurrent: () => boolean) => Promise<T>,
    apply?: (answer: T) => void,
    onFailure?: (reason: unknown) => void,
  ): Promise<boolean> {
    this.cancel();
    const dropped = new Promise<boolean>((resolve) => (this.endFormer = () => resolve(false)));
    return Promise.race([this.follow(load, apply, onFailure), dropped]);
  }

  /** Drops the answer of the running load. */
  cancel(): void {
    this.turn++;
    this.endFormer?.();
    this.isLoading = false;
    this.failure = undefined;
  }

  private async follow<T>(
    load: (isCurrent: () => boolean) => Promise<T>,
    apply?: (answer: T) => void,
    onFailure?: (reason: unknown) => void,
  ): Promise<boolean> {
    const { turn } = this;
    const isCurrent = () => turn === this.turn;
    this.isLoading = true;
    try {
      const answer = await load(isCurrent);
      if (!isCurrent()) return false;
      apply?.(answer);
      return true;
    } catch (reason) {
      if (isCurrent() && !(reason instanceof DroppedAnswer)) {
        this.failure = reason || new Error();
        onFailure?.(reason);
      }
      return false;
    } finally {
      if (isCurrent()) this.isLoading = false;
    }
  }
}
