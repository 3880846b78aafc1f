/**
 * The rejection of work for which nobody waits any more: its user has gone, or has left the page on which he asked.
 * It is nobody's fault: alerts, toasts and the error log pass over it.
 */
export class DroppedAnswer extends Error {
  constructor() {
    super('Nobody waits for this answer any more.');
  }
}
