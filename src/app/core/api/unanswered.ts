import { startTexts } from '../language/language';

/** Whether a request got no answer. Only a refusal makes it certain that nothing was done. */
export function isOutcomeUnknown(reason: unknown): boolean {
  // JSON without a Status does not come from the server, but from a gateway in between.
  if (reason && typeof reason === 'object') return !(reason instanceof Error) && !('Status' in reason);
  return reason === startTexts.getApiTimeoutTip() || reason === startTexts.getNetworkErrorTip();
}

/** Without a network, a request fails at once. If it takes longer, it may have been sent: `navigator.onLine` can be wrong. */
const AT_ONCE = 1000;

/**
 * For a request that must not be sent twice. If the phone was offline, the request was never sent, and it rejects with a text for
 * which `isOffline` is true.
 */
export async function withOfflineError<T>(send: () => Promise<T>): Promise<T> {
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
