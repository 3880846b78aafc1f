import { textTable } from '@app/core/language/text-table';

export const accountMobileTexts = textTable(
  {
    title: '手机号码',
    mobile: '手机号',
    code: '短信验证码',
    sendCode: '发送验证码',
    next: '下一步',
    done: '操作成功',
    taken: '该号码已经绑定了其他账号',
    failed: '绑定错误',
  },
  {
    title: 'Mobile number',
    mobile: 'Mobile',
    code: 'SMS code',
    sendCode: 'Send code',
    next: 'Next',
    done: 'Done',
    taken: 'This number is bound to another account',
    failed: 'The number could not be bound',
  },
);
