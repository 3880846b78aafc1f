import { textTable } from '@app/core/language/text-table';

export const cabinsTexts = textTable(
  { economy: '经济/超经', others: '商务/头等', empty: '暂无数据' },
  { economy: 'Economy', others: 'Business/First', empty: 'No cabins' },
);
