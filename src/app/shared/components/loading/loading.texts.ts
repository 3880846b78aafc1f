import { textTable } from '@app/core/language/text-table';

export const loadingTexts = textTable(
  {
    loading: '正在加载...',
    loadingMore: '加载更多...',
    nothingFound: '暂无数据',
    retry: '点击重试',
  },
  {
    loading: 'Loading...',
    loadingMore: 'Loading more...',
    nothingFound: 'No Data',
    retry: 'Try again',
  },
);
