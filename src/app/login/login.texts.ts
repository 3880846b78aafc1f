import { textTable } from '@app/core/language/text-table';

export const loginServiceTexts = textTable(
  { loginFailed: '登录失败', loggingOut: '正在退出账号...' },
  { loginFailed: 'Login failed', loggingOut: 'Signing out...' },
);
