import { textTable } from '@app/core/language/text-table';

export const calendarTexts = textTable(
  {
    title: '请选择日期',
    calendar: '日历',
    earlierMonths: '更早的月份',
    unavailable: '不可选',
    monthTitle: (year: string | number, month: string | number) => `${year}年${month}月`,
    freeTitle: '选择日期',
    thisYear: '今年',
    weekLetters: ['日', '一', '二', '三', '四', '五', '六'],
    checkin: '入住',
    checkout: '离店',
    wordGap: '',
    shortDate: (date: string) => `${date.slice(5, 7)}月${date.slice(8)}日`,
    longDate: (date: string) => `${date.slice(0, 4)}年${date.slice(5, 7)}月${date.slice(8)}日`,
  },
  {
    title: 'Select date',
    calendar: 'Calendar',
    earlierMonths: 'Earlier months',
    unavailable: 'not available',
    monthTitle: (year, month) => `${year}-${String(month).padStart(2, '0')}`,
    freeTitle: 'Select date',
    thisYear: 'This year',
    weekLetters: ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'],
    checkin: 'Check in',
    checkout: 'Check out',
    wordGap: ' ',
    shortDate: (date) => date.slice(5),
    longDate: (date) => date,
  },
);
