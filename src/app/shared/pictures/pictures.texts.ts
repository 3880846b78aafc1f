import { textTable } from '@app/core/language/text-table';

export const picturesTexts = textTable(
  {
    picture: '图片',
    close: '关闭',
    add: '添加图片',
    notAPicture: '请选择图片文件',
    unreadable: '无法读取该图片，请重新选择',
  },
  {
    picture: 'Picture',
    close: 'Close',
    add: 'Add a picture',
    notAPicture: 'Please choose a picture',
    unreadable: 'This picture cannot be read. Please choose again.',
  },
);
