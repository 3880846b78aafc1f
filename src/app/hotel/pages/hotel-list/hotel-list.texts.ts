import { textTable } from '@app/core/language/text-table';
import { hotelRowTexts } from '../../components/hotel-list-item/hotel-list-item.component';
import { dateCityTexts, panelTexts, queryBarTexts, starPriceTexts } from '../../list-conditions/list-conditions.texts';

const partsIn = (language: 'chinese' | 'english') => ({
  dateCity: dateCityTexts[language],
  queryBar: queryBarTexts[language],
  panel: panelTexts[language],
  starPrice: starPriceTexts[language],
  row: hotelRowTexts[language],
});

export const hotelListTexts = textTable(
  {
    ...partsIn('chinese'),
    keywords: '地名/酒店/关键字',
    hotelTypes: { normal: '非协议酒店', agreement: '协议酒店', specialprice: '特价酒店' },
  },
  {
    ...partsIn('english'),
    keywords: 'Place/Hotel/Key words',
    hotelTypes: { normal: 'Non agreement', agreement: 'Agreement', specialprice: 'Special' },
  },
);

export type HotelListTexts = typeof hotelListTexts.chinese;
