import { textTable } from '@app/core/language/text-table';

export const accountSecurityTexts = textTable(
  {
    title: '账号与安全',
    account: '账号',
    mobile: '手机号',
    email: '邮箱',
    wechat: '微信',
    dingtalk: '钉钉',
    password: '密码修改',
    devices: '设备管理',
  },
  {
    title: 'Account number and security',
    account: 'Account',
    mobile: 'Mobile',
    email: 'Email',
    wechat: 'Wechat',
    dingtalk: 'Dingtalk',
    password: 'Password modification',
    devices: 'Device management',
  },
);
