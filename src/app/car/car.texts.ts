import { textTable } from '@app/core/language/text-table';

export const carTexts = textTable(
  {
    cannotOpen: '无法打开用车页面，请稍后重试',
  },
  {
    cannotOpen: 'The ride-hailing page could not be opened. Please try again later.',
  },
);
