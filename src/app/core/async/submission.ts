import { AppHelper } from '../app-helper/app-helper';

/** Work that a second tap must not start again, such as booking or paying. Bind the button to `isRunning`. */
export class Submission {
  isRunning = false;

  /** Ignores further calls while `work` is running, and shows a failure in an alert. */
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
