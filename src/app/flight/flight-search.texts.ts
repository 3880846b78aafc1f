import { textTable } from '@app/core/language/text-table';

/** The words of the flight search forms. */
export const flightSearchTexts = textTable(
  {
    title: '机票查询',
    domestic: '国内',
    international: '国际*港澳台',
    chosenFlights: '已选航班',
    standard: '差旅标准',
    addPassenger: '添加乘客',
    locked: '当前正在选择回程',
    oneWay: '单程',
    roundTrip: '往返',
    search: '查询航班',
    needsPassengers: '请添加乘客',
    noRight: '您没有权限',
    noBookRight: '您没有预订权限',
    domesticOnly: '此处只能查询国内航班',
    backDateMoved: '您选择的去程日期在返程日期之后，返程日期自动更新为去程日期后一天',
    backBeforeGo: '返程时间不能在去程时间之前',
    giveUp: '是否放弃所选航班信息？',
  },
  {
    title: 'Flight',
    domestic: 'Domestic',
    international: 'International',
    chosenFlights: '已选航班 ',
    standard: 'Policy ',
    addPassenger: 'Add passengers',
    locked: '当前正在选择回程',
    oneWay: 'One-way',
    roundTrip: 'Round-trip',
    search: 'Search',
    needsPassengers: 'Please Add Passengers',
    noRight: 'You do not have permission',
    noBookRight: 'You do not have permission to book',
    domesticOnly: 'Only flights within mainland China can be searched here',
    backDateMoved: 'You now leave after your return date, so the return has moved to the day after departure',
    backBeforeGo: 'The return cannot be before the outbound flight arrives',
    giveUp: 'Give up the flights you have chosen?',
  },
);

export type FlightSearchTexts = typeof flightSearchTexts.chinese;
