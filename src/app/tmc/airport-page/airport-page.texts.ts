import { textTable } from '@app/core/language/text-table';

/** A closed airport that the server still lists. */
export const CLOSED_AIRPORT = '北京南苑';

export const airportPageTexts = textTable(
  {
    heading: '选择城市',
    placeholder: '城市名称/拼音/三字码',
    refreshing: '正在刷新数据',
    searching: '正在搜索...',
    didYouMean: '您要找的是不是',
    beijing: '北京',
    nothingFound: '暂无数据',
    failure: '机场数据获取失败',
    hot: '热门',
    views: { hot: '热门', history: '历史' },
    loadMore: '加载更多...',
  },
  {
    heading: 'Choose a city',
    placeholder: 'City, pinyin or code',
    refreshing: 'Refreshing',
    searching: 'Searching...',
    didYouMean: 'Did you mean',
    beijing: 'Beijing',
    nothingFound: 'Nothing found',
    failure: 'The airports could not be loaded',
    hot: 'Popular',
    views: { hot: 'Hot', history: 'Recent' },
    loadMore: 'Loading more...',
  },
);
