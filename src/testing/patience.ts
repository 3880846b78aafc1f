/** How long a test waits for anything. Only a failing test waits that long, so the limit can suit a busy machine. */
export const WAIT_LIMIT = 20_000;

/** Longer than `WAIT_LIMIT`, so that a failure names the wait that has failed. */
export const TEST_LIMIT = 3 * WAIT_LIMIT;
