import { textTable } from '@app/core/language/text-table';
import { sortBarTexts } from '@app/shared/components/sort-bar/sort-bar.component';
import { trainRowTexts } from '../../components/train-list-item/train-row.texts';

export type TrainListTexts = typeof trainListTexts.chinese;

/** Includes the texts of the rows. */
export const trainListTexts = textTable(
  {
    ...trainRowTexts.chinese,
    sortBar: sortBarTexts,
    policy: '过滤差标',
    calendar: '日历',
    swap: '交换出发和到达车站',
    addPassenger: '添加旅客',
    count: (day: string, trains: number) => `${day}共${trains}趟火车`,
  },
  {
    ...trainRowTexts.english,
    sortBar: { ...sortBarTexts, filter: 'Filter', time: 'Time', price: 'Price' },
    policy: 'Policy',
    calendar: '',
    swap: 'Swap the stations',
    addPassenger: 'Add passengers',
    count: (day, trains) => `${day} ${trains}Trains`,
  },
);
