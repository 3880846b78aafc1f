import { bookingDfTexts, bookingTexts } from '@app/booking/form/booking.texts';
import { textTable } from '@app/core/language/text-table';
import { chosenFlightRowTexts, englishRowTexts, flightRowTexts } from '../../components/flight-row.texts';

/** The words of the base page, and of the English one. */
export const flightBookTexts = textTable(
  {
    ...bookingTexts.chinese,
    noFlights: '还没有选择航班',
    leg: (position: number) => `第${position}程`,
    bookingInfo: '航班预订信息',
    flightInfo: '航班信息:',
    to: '到',
    flightRow: chosenFlightRowTexts.chinese,
    fare: '机票票价:',
    tax: '税费:',
    noCompensation: '温馨提醒： 无论何种原因航班延误或取消，春秋航空不提供任何补偿。',
    changeRules: '退改签政策',
    fees: { fare: '机票票价', tax: '税费' },
    flightChanged: '航班信息发生改变，请您重新查询',
  },
  {
    ...bookingTexts.english,
    noFlights: 'No flight has been chosen yet',
    leg: (position) => `Leg ${position} · `,
    bookingInfo: 'Flight Book Information',
    flightInfo: 'Flight information:',
    to: '-',
    flightRow: englishRowTexts,
    fare: '',
    tax: 'Tax:',
    noCompensation: 'Please note: this airline pays no compensation for delays or cancellations, whatever their cause.',
    changeRules: 'Policies',
    fees: { fare: 'Air ticket price', tax: 'Tax' },
    flightChanged: 'The flight has changed. Please search again.',
  },
);

export type FlightBookTexts = typeof flightBookTexts.chinese;

/** The default style has Chinese only. */
export const flightBookDfTexts = {
  ...flightBookTexts.chinese,
  ...bookingDfTexts,
  flightRow: flightRowTexts.chinese,
  fare: '票价',
  tax: '税费',
  takeoff: '起飞时间：',
};
