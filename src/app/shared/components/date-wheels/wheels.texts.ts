import { textTable } from '@app/core/language/text-table';

/** Names the wheels for screen readers. */
export const wheelTexts = textTable(
  { year: '年', month: '月', day: '日', hour: '时', minute: '分' },
  { year: 'Year', month: 'Month', day: 'Day', hour: 'Hour', minute: 'Minute' },
);
