import { textTable } from '@app/core/language/text-table';

export const noAuthorizeTexts = textTable(
  { title: '提示', refusal: '您没有权限操作', toLogin: '返回登录页面', back: '返回', exit: '退出应用' },
  { title: 'Tip', refusal: 'You are not allowed to do this', toLogin: 'Back to login', back: 'Back', exit: 'Exit app' },
);
