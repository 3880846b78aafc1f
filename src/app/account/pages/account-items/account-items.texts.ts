import { textTable } from '@app/core/language/text-table';

export const accountItemsTexts = textTable(
  { balance: '余额', date: '日期', refreshing: '正在刷新...', loadingMore: '加载更多...' },
  { balance: 'Balance', date: 'Date', refreshing: 'Refreshing...', loadingMore: 'Loading...' },
);
