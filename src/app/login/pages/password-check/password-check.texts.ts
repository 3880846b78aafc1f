import { textTable } from '@app/core/language/text-table';

const chinese = { title: '找回密码', account: '请输入账户', placeholder: '请输入账户', next: '下一步' };

export type PasswordCheckTexts = typeof chinese;

export const passwordCheckTexts = textTable(chinese, {
  title: 'Retrieve password',
  account: 'Please enter account',
  placeholder: 'Please enter',
  next: 'Next',
});
