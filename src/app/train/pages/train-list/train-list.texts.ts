import { textTable } from '@app/core/language/text-table';
import { sortBarTexts } from '@app/shared/components/sort-bar/sort-bar.component';

export type TrainListTexts = typeof trainListTexts.chinese;

export const trainListTexts = textTable(
  {
    ...sortBarTexts,
    policy: '过滤差标',
    calendar: '日历',
    swap: '交换出发和到达车站',
    addPassenger: '添加旅客',
    count: (day: string, trains: number) => `${day}共${trains}趟火车`,
  },
  {
    ...sortBarTexts,
    filter: 'Screen',
    time: 'Time',
    price: 'Price',
    policy: 'Policy',
    calendar: '',
    swap: 'Swap the stations',
    addPassenger: 'Add passengers',
    count: (day, trains) => `${day} ${trains}Trains`,
  },
);
