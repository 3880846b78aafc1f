import { textTable } from '@app/core/language/text-table';

export const passwordValidTexts = textTable(
  {
    title: '密码校验',
    ways: '选择验证方式',
    code: '验证码',
    codeHint: '请输入验证码',
    sendCode: '发送验证码',
    next: '下一步',
    noWays: '您尚未绑定邮箱或者手机号，请联系管理员找回密码',
  },
  {
    title: 'Verification',
    ways: 'Where to send the code',
    code: 'Code',
    codeHint: 'Enter code',
    sendCode: 'Send code',
    next: 'Next',
    noWays: 'This account has no e-mail address or mobile number. Please ask your administrator.',
  },
);
