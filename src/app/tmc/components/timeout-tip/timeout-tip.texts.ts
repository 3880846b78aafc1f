import { textTable } from '@app/core/language/text-table';

export const timeoutTipTexts = textTable(
  { title: '温馨提示', message: '您的停留时间过长，价格信息可能发生变动，请重新查询', close: '我知道了' },
  {
    title: 'Please note',
    message: 'Prices may have changed while you were here. Please search again.',
    close: 'Got it',
  },
);
