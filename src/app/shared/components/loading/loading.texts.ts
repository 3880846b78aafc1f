import { textTable } from '@app/core/language/text-table';

export const loadingTexts = textTable(
  {
    loading: '正在加载...',
    loadingMore: '加载更多...',
    nothingFound: '暂无数据',
    handOverLost: '页面内容已丢失，请返回后重新打开',
    retry: '点击重试',
  },
  {
    loading: 'Loading...',
    loadingMore: 'Loading more...',
    nothingFound: 'No Data',
    handOverLost: 'This page has lost its content. Go back and open it again.',
    retry: 'Try again',
  },
);
