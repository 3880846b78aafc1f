import { textTable } from '@app/core/language/text-table';
import { routeRowTexts } from '../../components/flight-list-item/flight-list-item.component';

export const internationalListTexts = textTable(
  {
    beijingTime: '北京时间',
    localTime: '当地时间',
    totalPrice: '多程总价',
    days: '天)',
    row: routeRowTexts.chinese,
    /** One text in two parts, between which the line may break. */
    rules: ['退改签|', '行李规定'],
    agreement: '协',
    book: '预订',
    sortBar: {
      filter: '筛选',
      time: '时间',
      price: '价格',
      earlyFirst: '时间 早-晚',
      lateFirst: '时间 晚-早',
      cheapFirst: '价格 低-高',
      dearFirst: '价格 高-低',
    },
  },
  {
    beijingTime: 'Beijing time',
    localTime: 'Local time',
    totalPrice: 'Total price',
    days: 'Day)',
    row: routeRowTexts.english,
    rules: ['Refund, change | ', 'baggage'],
    agreement: "|'A'",
    book: 'Book',
    sortBar: {
      filter: 'Filter',
      time: 'Time',
      price: 'Price',
      earlyFirst: 'Time ↑',
      lateFirst: 'Time ↓',
      cheapFirst: 'Price ↑',
      dearFirst: 'Price ↓',
    },
  },
);
