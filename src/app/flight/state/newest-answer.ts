/** If several loads overlap, every caller gets the result of the newest one. */
export class NewestAnswer<T> {
  private newest?: Promise<T>;

  of(load: Promise<T>): Promise<T> {
    const settle = (): Promise<T> => (this.newest && this.newest !== outcome ? this.newest : load);
    const outcome: Promise<T> = load.then(settle, settle);
    return (this.newest = outcome);
  }
}
