import { LanguageHelper } from '../language/language-helper';

/** Tells a request without an answer from a refusal: only after a refusal is it certain that nothing was done. */
export function isUnanswered(reason: unknown): boolean {
  // JSON without a Status is not the server's: a gateway on the way has answered.
  if (reason && typeof reason === 'object') return !(reason instanceof Error) && !('Status' in reason);
  return reason === LanguageHelper.getApiTimeoutTip() || reason === LanguageHelper.getNetworkErrorTip();
}
