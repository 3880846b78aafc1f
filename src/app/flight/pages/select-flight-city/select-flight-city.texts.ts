import { textTable } from '@app/core/language/text-table';

export const selectFlightCityTexts = textTable(
  {
    placeholder: '城市名称/拼音/三字码',
    refreshing: '正在刷新数据',
    searching: '正在搜索...',
    didYouMean: '您要找的是不是',
    beijing: '北京',
    nothingFound: '暂无数据',
    hot: '热门',
    loadMore: '加载更多...',
  },
  {
    placeholder: 'City, pinyin or code',
    refreshing: 'Refreshing',
    searching: 'Searching...',
    didYouMean: 'Did you mean',
    beijing: 'Beijing',
    nothingFound: 'Nothing found',
    hot: 'Popular',
    loadMore: 'Loading more...',
  },
);
