import { textTable } from '@app/core/language/text-table';

export const comboboxTexts = textTable(
  { query: '查询', search: '搜索', clear: '清除' },
  { query: 'Search', search: 'Search', clear: 'Clear' },
);
