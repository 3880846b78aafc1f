import { textTable } from '@app/core/language/text-table';

export const passwordResetTexts = textTable(
  {
    title: '设置密码',
    password: '设置密码',
    passwordHint: '请输入新密码',
    surePassword: '确认密码',
    surePasswordHint: '请再次输入新密码',
    done: '完成',
    changed: '密码修改成功',
  },
  {
    title: 'Set password',
    password: 'Password',
    passwordHint: 'New password',
    surePassword: 'Confirm',
    surePasswordHint: 'New password again',
    done: 'Done',
    changed: 'Your password has been changed',
  },
);
