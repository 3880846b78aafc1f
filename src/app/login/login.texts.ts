import { textTable } from '@app/core/language/text-table';
import { LoginMethod } from './login.models';

export const loginServiceTexts = textTable({ loggingOut: '正在退出账号...' }, { loggingOut: 'Signing out...' });

/** For a login that fails without a reason from the server. */
export const loginFailedText = (method: LoginMethod) =>
  method === LoginMethod.WechatMiniMobile ? '登录失败，请使用其它登录方式' : '登录失败';
