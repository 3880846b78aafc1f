import { textTable } from '@app/core/language/text-table';
import { internationalSearchTexts } from '../../international-search.texts';

export const searchPageTexts = textTable(
  {
    title: '机票查询',
    chosenFlights: '已选航班',
    standard: '差旅标准',
    addPassenger: '添加乘客',
    form: internationalSearchTexts.chinese,
  },
  {
    title: 'Ticket',
    chosenFlights: 'Selected',
    standard: 'Policy',
    addPassenger: 'Add passengers',
    form: internationalSearchTexts.english,
  },
);
