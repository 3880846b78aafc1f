import { textTable } from '@app/core/language/text-table';

export type FlyFilterTexts = typeof flyFilterTexts.chinese;

export const flyFilterTexts = textTable(
  {
    NonStopOnly: '仅直达',
    IsAgreement: '协议航司',
    TakeTime: '起飞时段',
    Airlines: '航空公司',
    Departure: '起飞机场',
    Arrival: '到达机场',
    Cabins: '舱位',
    Aircraft: '机型',
    all: '不限',
    any: '不限',
    takeoff: '起飞',
    land: '降落',
    Reset: '重置',
    Determine: '确定',
  },
  {
    NonStopOnly: 'Non-stop only',
    IsAgreement: 'Corporate',
    TakeTime: 'Take off Time',
    Airlines: 'Airlines',
    Departure: 'Departure Airport',
    Arrival: 'Arrival Airport',
    Cabins: 'Cabins',
    Aircraft: 'Aircraft',
    all: 'All',
    any: 'All',
    takeoff: ' Take off',
    land: ' Landing',
    Reset: 'Reset',
    Determine: 'Confirm',
  },
);
