import { textTable, textsInUse } from '../language/text-table';
import { isUnanswered } from './unanswered';

const texts = textTable(
  { unknown: '未收到服务器的答复，本次操作可能已经成功。请先核实，以免重复提交。' },
  {
    unknown: 'The server did not answer, but your request may have gone through. Please check before sending it again.',
  },
);

/** For `catch` after a request that stores something: without an answer, nobody knows that it failed. */
export function tellUnanswered(reason: unknown): never {
  throw isUnanswered(reason) ? textsInUse(texts).unknown : reason;
}
