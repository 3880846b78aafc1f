import { reportProgramError } from '../app-helper/dialogs';
import { CancelledError } from './cancelled-error';

/** Accepts only the newest of several loads, and tells a page whether it is loading or has failed. */
export class LatestRequest {
  isLoading = false;
  /** The reason why the newest load has failed, for `AppHelper.getMsg`. Undefined if it has not failed. */
  failure: unknown;
  private turn = 0;
  private endFormer?: () => void;

  /**
   * Passes the answer to `apply` unless a newer load has started. Work with several steps should check `isCurrent` between them.
   * Never rejects: true if the answer was applied, false after a failure, undefined if the load was replaced or dropped.
   */
  run<T>(
    load: (isCurrent: () => boolean) => Promise<T>,
    apply?: (answer: T) => void,
    onFailure?: (reason: unknown) => void,
  ): Promise<boolean | undefined> {
    this.cancel();
    const dropped = new Promise<undefined>((resolve) => (this.endFormer = () => resolve(undefined)));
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
  ): Promise<boolean | undefined> {
    const { turn } = this;
    const isCurrent = () => turn === this.turn;
    this.isLoading = true;
    try {
      const answer = await load(isCurrent);
      if (!isCurrent()) return undefined;
      apply?.(answer);
      return true;
    } catch (reason) {
      if (!isCurrent() || reason instanceof CancelledError) return undefined;
      reportProgramError(reason);
      this.failure = reason || new Error();
      onFailure?.(reason);
      return false;
    } finally {
      if (isCurrent()) this.isLoading = false;
    }
  }
}
