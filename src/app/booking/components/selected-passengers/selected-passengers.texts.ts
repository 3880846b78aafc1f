import { textTable } from '@app/core/language/text-table';

/** The same in every language. */
export const selectedPassengersTexts = {
  title: '当前已选择的乘客信息',
  number: '证件号:',
  name: '证件姓名:',
  country: '国籍:',
  birthday: '出生年月:',
  expiry: '到期日期:',
  gender: '性别:',
  genderOf: (gender?: string) => ({ F: '女', M: '男' })[gender ?? ''] ?? '未知',
};

export const removalLabels = textTable(
  (name = '') => `删除 ${name}`,
  (name = '') => `Remove ${name}`,
);
