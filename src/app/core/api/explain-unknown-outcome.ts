import { textTable, localize } from '../language/text-table';
import { withOfflineError, isOutcomeUnknown } from './unanswered';

const texts = textTable(
  { unknown: '未收到服务器的答复，本次操作可能已经成功。请先核实，以免重复提交。' },
  {
    unknown: 'The server did not answer, but your request may have gone through. Please check before sending it again.',
  },
);

/**
 * Sends a request that changes data on the server. It rejects with a text for the user: offline, nothing was sent; without an
 * answer, the change may have been made. Only in the second case it calls `onDoubt`, which may throw another text.
 */
export async function explainUnknownOutcome<T>(send: () => Promise<T>, onDoubt?: () => void): Promise<T> {
  try {
    return await withOfflineError(send);
  } catch (reason) {
    if (!isOutcomeUnknown(reason)) throw reason;
    onDoubt?.();
    throw localize(texts).unknown;
  }
}
