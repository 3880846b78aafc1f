import { textTable } from '@app/core/language/text-table';
import { FlightVoyageType } from './international-search.models';

export const internationalSearchTexts = textTable(
  {
    locked: '当前正在选择回程',
    voyages: [
      { type: FlightVoyageType.OneWay, name: '单程' },
      { type: FlightVoyageType.GoBack, name: '往返' },
      { type: FlightVoyageType.MultiCity, name: '多程(含缺口)' },
    ],
    addTrip: '再加一程',
    removeTrip: (number: number) => `删除第${number}程`,
    cabin: '舱位',
    cancel: '取消',
    search: '查询航班',
    addPassengers: '请添加乘客',
    allMainland: '出发地和目的地不可全为大陆地区',
    incomplete: (number: number, lacksFrom: boolean, lacksTo: boolean) =>
      `请完善第${number}程的${lacksFrom ? '出发城市' : ''}${lacksTo ? '到达城市' : ''}`,
  },
  {
    locked: 'You are choosing the return flight',
    voyages: [
      { type: FlightVoyageType.OneWay, name: 'One-way' },
      { type: FlightVoyageType.GoBack, name: 'Round-trip' },
      { type: FlightVoyageType.MultiCity, name: 'Multi-City' },
    ],
    addTrip: 'Add a flight',
    removeTrip: (number) => `Remove flight ${number}`,
    cabin: 'Cabin',
    cancel: 'Cancel',
    search: 'Search',
    addPassengers: 'Please Add Passengers',
    allMainland: 'One end of the trip must lie outside mainland China',
    incomplete: (number) => `Please choose both cities of flight ${number}`,
  },
);
