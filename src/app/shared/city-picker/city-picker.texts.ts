import { textTable } from '@app/core/language/text-table';

export const cityPickerTexts = textTable(
  {
    title: '选择城市',
    back: '返回',
    placeholder: '城市名称/拼音/三字码',
    cancel: '取消',
    domestic: '国内',
    international: '国际/港澳台',
    history: '历史记录',
    clearHistory: '清空历史记录',
    letters: '按首字母查找',
    toTop: '回到顶部',
    loadMore: '加载更多',
    nothingFound: '暂无数据',
    noList: '城市列表加载失败，请返回后重试',
  },
  {
    title: 'Choose a city',
    back: 'Back',
    placeholder: 'City, pinyin or code',
    cancel: 'Cancel',
    domestic: 'Domestic',
    international: 'International',
    history: 'Recent',
    clearHistory: 'Clear recent cities',
    letters: 'Find by first letter',
    toTop: 'Back to top',
    loadMore: 'Loading more',
    nothingFound: 'Nothing found',
    noList: 'The cities could not be loaded. Go back and try again.',
  },
);
