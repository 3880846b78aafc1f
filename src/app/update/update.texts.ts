import { textTable } from '@app/core/language/text-table';

export const fileTexts = textTable(
  {
    notFetched: '网络错误或资源不存在,',
    notTransferred: '下载失败',
    notWritten: '文件写入失败',
    damaged: '更新失败，文件已损坏',
  },
  {
    notFetched: 'Network error, or the file does not exist: ',
    notTransferred: 'Download failed',
    notWritten: 'The file could not be saved',
    damaged: 'The update failed: the file is damaged',
  },
);
