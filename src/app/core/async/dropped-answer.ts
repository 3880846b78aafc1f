/**
 * The rejection of work that was begun for a user who has gone since.
 * It is nobody's fault: alerts, toasts and the error log pass over it.
 */
export class DroppedAnswer extends Error {
  constructor() {
    super('The answer was meant for another user.');
  }
}
