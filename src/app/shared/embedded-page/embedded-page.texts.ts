import { textTable } from '@app/core/language/text-table';

export const embeddedPageTexts = textTable(
  {
    webPage: '网页',
    attachments: '附件',
    more: '更多',
    close: '关闭',
    reload: '重新加载页面',
    cancel: '取消',
    downloaded: '下载完成',
    leftToBrowser: '已交给浏览器下载',
    tapToRetry: '点击重试',
    cannotOpen: '无法打开此文件',
  },
  {
    webPage: 'Web page',
    attachments: 'Files',
    more: 'More',
    close: 'Close',
    reload: 'Reload page',
    cancel: 'Cancel',
    downloaded: 'Downloaded',
    leftToBrowser: 'Sent to your browser',
    tapToRetry: 'Tap to try again',
    cannotOpen: 'This file could not be opened',
  },
);
