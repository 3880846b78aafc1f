import { textTable } from '@app/core/language/text-table';
import { FlightVoyageType } from './international-search.models';

export const internationalSearchTexts = textTable(
  {
    voyages: [
      { type: FlightVoyageType.OneWay, name: '单程' },
      { type: FlightVoyageType.GoBack, name: '往返' },
      { type: FlightVoyageType.MultiCity, name: '多程(含缺口)' },
    ],
    removeTrip: (number: number) => `删除第${number}程`,
    cabin: '舱位',
    search: '查询航班',
    addPassengers: '请添加乘客',
    onlyMainland: '出发地和目的地不可全为大陆地区',
  },
  {
    voyages: [
      { type: FlightVoyageType.OneWay, name: 'One-way' },
      { type: FlightVoyageType.GoBack, name: 'Round-trip' },
      { type: FlightVoyageType.MultiCity, name: 'Multi-City' },
    ],
    removeTrip: (number) => `Remove flight ${number}`,
    cabin: 'Cabin',
    search: 'Search',
    addPassengers: 'Please Add Passengers',
    onlyMainland: 'Choose at least one city outside mainland China',
  },
);
