import { textTable } from '@app/core/language/text-table';

export const roomPlanTexts = textTable(
  {
    Book: '预订',
    Exceeding: '超标',
    SoldOut: '满房',
    NonBook: '不可预订',
    NowPay: '现付',
    PayIn: '预付',
    MonthlyPay: '月结',
    Ok: '即时确认',
    NoVerdict: '未获取到差标',
  },
  {
    Book: 'Book',
    Exceeding: 'Exceeding',
    SoldOut: 'Sold out',
    NonBook: 'Not bookable',
    NowPay: 'Pay at hotel',
    PayIn: 'Prepay',
    MonthlyPay: 'Monthly pay',
    Ok: 'Instant confirmation',
    NoVerdict: 'No policy result',
  },
);
