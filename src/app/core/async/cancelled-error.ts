/**
 * Rejects work whose result is no longer needed, because the user has changed or has left the page.
 * It is not an error: alerts, toasts and the error log ignore it.
 */
export class CancelledError extends Error {
  constructor() {
    super('Nobody waits for this answer any more.');
  }
}
