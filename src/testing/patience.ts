/** How long a test waits for anything. Only a failing test waits it out, so it can be generous to a busy machine. */
export const WAIT_LIMIT = 20_000;

/** Longer than a wait, so that a failure names what did not happen. */
export const TEST_LIMIT = 3 * WAIT_LIMIT;
