import { textTable } from '@app/core/language/text-table';

export const flightDialogTexts = textTable(
  {
    Cancel: '取消',
    Reset: '重置',
    Determine: '确定',
    NonStopOnly: '仅直达',
    Airlines: '航空公司',
    TakeTime: '起飞时段',
    takeoffland: '起降机场',
    all: '不限',
    morning: '上午',
    afternoon: '午后',
    Departure: '起飞机场',
    Arrival: '到达机场',
  },
  {
    Cancel: 'Cancel',
    Reset: 'Reset',
    Determine: 'Confirm',
    NonStopOnly: 'Non-stop only',
    Airlines: 'Airlines',
    TakeTime: 'Take off Time',
    takeoffland: 'Take off and landing Airport',
    all: 'All',
    morning: 'A.M.',
    afternoon: 'P.M.',
    Departure: 'Departure Airport',
    Arrival: 'Arrival Airport',
  },
);
