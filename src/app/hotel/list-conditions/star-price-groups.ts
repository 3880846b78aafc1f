import { StarPriceGroup } from '../hotel-query.models';
import { levelGroup, priceGroup } from '../rules/star-price';
import { StarPriceTexts } from './list-conditions.texts';

/** The choices in the star and price panel of the domestic list. */
export const starPriceGroups = (texts: StarPriceTexts): StarPriceGroup[] => [
  levelGroup('stars', texts.stars, texts.starLevels),
  levelGroup('types', texts.types, ['公寓', '客栈', '舒适', '高档', '豪华']),
  priceGroup(texts.price, [
    [texts.cheapest, 0, 150],
    ['150-300', 150, 300],
    ['300-450', 300, 450],
    ['450-600', 450, 600],
    [texts.dearest, 600, Infinity],
  ]),
];
