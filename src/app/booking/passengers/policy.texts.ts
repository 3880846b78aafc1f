import { textTable } from '@app/core/language/text-table';

/** Shown if the server's answer contains no verdict. A missing verdict must never count as "allowed". */
export const policyTexts = textTable(
  { missing: '未获取到差标，请重试' },
  { missing: 'The travel policy could not be loaded. Please try again.' },
);
