import { textTable } from '@app/core/language/text-table';

const chinese = {
  heading: '选择城市',
  placeholder: '输入关键字',
  nothingFound: '没有符合条件的数据',
  noList: '城市列表加载失败',
  loading: '正在加载...',
  loadMore: '加载更多...',
  hot: '热门',
  cancel: '取消',
};

export const hotelCityTexts = textTable(chinese, {
  ...chinese,
  heading: 'Choose a city',
  noList: 'The cities could not be loaded.',
  loadMore: 'Loading More...',
});
