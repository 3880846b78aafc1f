import { textTable } from '@app/core/language/text-table';

export const dateCityTexts = textTable(
  { checkin: '住', checkout: '离', night: '晚', placeholder: '地名/酒店/关键词', clear: '清除关键字' },
  { checkin: 'Check in', checkout: 'Check out', night: '晚', placeholder: 'keywords', clear: 'Clear the keyword' },
);

export const queryBarTexts = textTable(
  { Recommended: '推荐', PriceStar: '星级/价格', Location: '位置区域', Filter: '筛选' },
  { Recommended: 'Recommended', PriceStar: 'Price & Star', Location: 'Location', Filter: 'Filter' },
);

export const panelTexts = textTable(
  { any: '不限', Cuspri: '自定义价格', Reset: '重置', determine: '确定' },
  { any: 'All', Cuspri: 'Custom price', Reset: 'Reset', determine: 'Determine' },
);

export const starPriceTexts = textTable(
  {
    stars: '星级(可多选)',
    starLevels: ['一星', '二星', '三星', '四星', '五星'],
    types: '分类(可多选)',
    price: '价格',
    cheapest: '150以下',
    dearest: '600以上',
  },
  {
    stars: 'Stars(Multiple choice)',
    starLevels: ['1 Star', '2 Stars', '3 Stars', '4 Stars', '5 Stars'],
    types: 'types(Multiple choice)',
    price: 'price',
    cheapest: '150 or less',
    dearest: '600 or more',
  },
);

/** Most labels are in Chinese until the page translation translates them, so the English toast leaves them out. */
export const tooManyText = textTable(
  (groupLabel: string) => `${groupLabel}不能超过3个`,
  () => 'You can choose no more than 3',
);

export type DateCityTexts = typeof dateCityTexts.chinese;
export type PanelTexts = typeof panelTexts.chinese;
export type StarPriceTexts = typeof starPriceTexts.chinese;
