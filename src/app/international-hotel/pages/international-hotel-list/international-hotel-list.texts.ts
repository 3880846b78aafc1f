import { textTable } from '@app/core/language/text-table';
import { dateCityTexts, panelTexts, starPriceTexts } from '@app/hotel/list-conditions/list-conditions.texts';

const placeholder = '关键字/酒店名';

export const listTexts = textTable(
  {
    dateCity: { ...dateCityTexts.chinese, placeholder },
    rank: '推荐排序',
    starsAndPrice: '房价/星级',
    panel: panelTexts.chinese,
    starLevels: starPriceTexts.chinese.starLevels,
    cheapest: '400以下',
    dearest: '1300以上',
    row: { rise: '起' },
  },
  {
    dateCity: { ...dateCityTexts.english, placeholder },
    rank: 'Recommended',
    starsAndPrice: 'Price & Star',
    panel: { ...panelTexts.english, determine: 'Confirm' },
    starLevels: starPriceTexts.english.starLevels,
    cheapest: '400 Or Less',
    dearest: '1300 Or More',
    row: { rise: 'From' },
  },
);

export type ListTexts = typeof listTexts.chinese;
