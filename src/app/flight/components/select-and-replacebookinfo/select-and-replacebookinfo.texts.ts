import { textTable } from '@app/core/language/text-table';

export const replacementTexts = textTable(
  { title: '当前已选择航班信息', fare: '机票票价:￥', tax: '税费:￥', cancel: '取消', confirm: '确定' },
  { title: 'Chosen flights', fare: 'Fare:￥', tax: 'Tax:￥', cancel: 'Cancel', confirm: 'Ok' },
);
