import { textTable } from '@app/core/language/text-table';

export const fareRowTexts = textTable(
  {
    agreement: '协',
    policyFare: '政',
    rules: '退改签政策详情',
    book: '预订',
    fewSeats: (count: number) => `余票${count}张`,
    seats: (count: number) => `余票：${count}\u00a0张`,
  },
  {
    agreement: "'A'",
    policyFare: '政',
    rules: 'Policies',
    book: 'Book',
    fewSeats: (count) => `${count} Left`,
    seats: (count) => `${count} Left`,
  },
);
