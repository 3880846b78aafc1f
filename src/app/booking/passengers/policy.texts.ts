import { textTable } from '@app/core/language/text-table';

/** Said when the server has answered, but with no verdict: that must never pass for "allowed". */
export const policyTexts = textTable(
  { missing: '未获取到差标，请重试' },
  { missing: 'The travel policy could not be loaded. Please try again.' },
);
