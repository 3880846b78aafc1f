import { textTable } from '@app/core/language/text-table';

export const selectStationTexts = {
  heading: '选择车站',
  placeholder: '中文/拼音/首字母/城市',
  loading: '正在加载...',
  nothingFound: '没有符合条件的数据',
  hot: '热门',
  loadMore: '加载更多...',
};

export const noStationsText = textTable('车站列表加载失败', 'The stations could not be loaded');
