import { startTexts } from '../language/language';

/** Tells a request without an answer from a refusal: only after a refusal is it certain that nothing was done. */
export function isUnanswered(reason: unknown): boolean {
  // JSON without a Status is not the server's: a gateway on the way has answered.
  if (reason && typeof reason === 'object') return !(reason instanceof Error) && !('Status' in reason);
  return reason === startTexts.getApiTimeoutTip() || reason === startTexts.getNetworkErrorTip();
}

/**
 * For what must not be sent twice. Tried without a network it has never left the phone, which leaves no doubt: it rejects with
 * a text for which `isOffline` holds.
 */
export async function failPlainlyOffline<T>(send: () => Promise<T>): Promise<T> {
  const wasOffline = !navigator.onLine;
  try {
    return await send();
  } catch (reason) {
    throw wasOffline && reason === startTexts.getNetworkErrorTip() ? startTexts.getOfflineTip() : reason;
  }
}

export const isOffline = (reason: unknown) => reason === startTexts.getOfflineTip();
