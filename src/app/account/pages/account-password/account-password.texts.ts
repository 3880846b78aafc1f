import { textTable } from '@app/core/language/text-table';

export const accountPasswordTexts = textTable(
  {
    title: '设置密码',
    done: '完成',
    account: '账号',
    oldPassword: '原密码',
    oldPasswordHint: '请填写原密码',
    newPassword: '新密码',
    newPasswordHint: '请输入新密码',
    surePassword: '确认密码',
    surePasswordHint: '请再次输入新密码',
    forgot: '忘记密码？',
    changed: '密码修改成功',
  },
  {
    title: 'Set password',
    done: 'Done',
    account: 'Account',
    oldPassword: 'Current',
    oldPasswordHint: 'Current password',
    newPassword: 'New',
    newPasswordHint: 'New password',
    surePassword: 'Confirm',
    surePasswordHint: 'New password again',
    forgot: 'Forget the password',
    changed: 'Your password has been changed',
  },
);
