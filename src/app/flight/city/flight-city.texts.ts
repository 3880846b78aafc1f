import { textTable } from '@app/core/language/text-table';

export const flightCityTexts = textTable(
  {
    hotCities: '热门城市',
    hotAirports: '热门选择',
    hotAbroad: '海外热门推荐',
    recommended: '推荐',
    areas: [
      { type: 11, name: '港澳台' },
      { type: 2, name: '东亚' },
      { type: 3, name: '东南亚' },
      { type: 4, name: '西亚' },
      { type: 5, name: '中亚' },
      { type: 6, name: '大洋洲' },
      { type: 7, name: '北美洲' },
      { type: 8, name: '南美洲' },
      { type: 9, name: '欧洲' },
      { type: 10, name: '非洲' },
    ],
  },
  {
    hotCities: 'Popular cities',
    hotAirports: 'Popular airports',
    hotAbroad: 'Popular abroad',
    recommended: 'Popular',
    areas: [
      { type: 11, name: 'HK, Macao, Taiwan' },
      { type: 2, name: 'East Asia' },
      { type: 3, name: 'Southeast Asia' },
      { type: 4, name: 'West Asia' },
      { type: 5, name: 'Central Asia' },
      { type: 6, name: 'Oceania' },
      { type: 7, name: 'North America' },
      { type: 8, name: 'South America' },
      { type: 9, name: 'Europe' },
      { type: 10, name: 'Africa' },
    ],
  },
);
