import { startTexts } from '../language/language';

/** Tells a request without an answer from a refusal: only after a refusal is it certain that nothing was done. */
export function isUnanswered(reason: unknown): boolean {
  // JSON without a Status is not the server's: a gateway on the way has answered.
  if (reason && typeof reason === 'object') return !(reason instanceof Error) && !('Status' in reason);
  return reason === startTexts.getApiTimeoutTip() || reason === startTexts.getNetworkErrorTip();
}

/** Without a network a request fails at once. One that took longer may have left after all: a phone can be wrong about it. */
const AT_ONCE = 1000;

/**
 * For what must not be sent twice. Tried without a network it has never left the phone, which leaves no doubt: it rejects with
 * a text for which `isOffline` holds.
 */
export async function failPlainlyOffline<T>(send: () => Promise<T>): Promise<T> {
  const wasOffline = !navigator.onLine;
  const triedAt = performance.now();
  try {
    return await send();
  } catch (reason) {
    const isUnsent = wasOffline && performance.now() - triedAt < AT_ONCE;
    throw isUnsent && reason === startTexts.getNetworkErrorTip() ? startTexts.getOfflineTip() : reason;
  }
}

export const isOffline = (reason: unknown) => reason === startTexts.getOfflineTip();
