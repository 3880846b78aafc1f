import { textTable } from '@app/core/language/text-table';

export const policyPopoverTexts = textTable(
  { noFilter: '不过滤差标', confirm: '确定', standard: '我的差旅标准' },
  { noFilter: 'No policy filter', confirm: 'Ok', standard: 'My travel policy' },
);
