import { textTable } from '@app/core/language/text-table';

export const orderListTexts = textTable(
  { title: (product: string) => `${product}订单`, search: '搜索订单' },
  { title: (product) => `${product} Orders`, search: 'Search orders' },
);

export type OrderListTexts = typeof orderListTexts.chinese;
