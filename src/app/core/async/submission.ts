import { AppHelper } from '../app-helper/app-helper';

/** Work that a second tap must not start again, such as booking or paying. Bind the button to `isRunning`. */
export class Submission {
  isRunning = false;

  /** Blocks from the first moment, alerts a failure, and always gives the button back. */
  async run(work: () => Promise<unknown>): Promise<void> {
    if (this.isRunning) return;
    this.isRunning = true;
    try {
      await work();
    } catch (reason) {
      await AppHelper.alert(reason);
    } finally {
      this.isRunning = false;
    }
  }
}
