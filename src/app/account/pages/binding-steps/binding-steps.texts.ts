import { textTable } from '@app/core/language/text-table';

const chinese = {
  title: '邮箱绑定',
  address: '邮箱地址',
  newAddress: '绑定邮箱',
  change: '更换邮箱',
  code: '邮箱验证码',
  codeHint: '请输入验证码',
  sendCode: '发送验证码',
  seconds: 's',
  bind: '绑定',
  next: '下一步',
};

export type BindingStepsTexts = typeof chinese;

export const accountEmailTexts = textTable(chinese, {
  title: 'Binding Email',
  address: 'Email',
  newAddress: 'Bind email',
  change: 'Change',
  code: 'Email code',
  codeHint: 'Please enter',
  sendCode: 'Send code',
  seconds: 's',
  bind: 'Bind',
  next: 'Next',
});

export const accountMobileEnTexts: BindingStepsTexts = {
  ...accountEmailTexts.english,
  title: 'Mobile',
  address: 'Phone No',
  newAddress: 'bind mobile',
  code: 'SMS code',
  codeHint: 'SMS code',
  seconds: '',
};

export const STEP_REFUSED = '绑定错误';
