import { textTable } from '@app/core/language/text-table';

const chinese = {
  title: '设置',
  security: '账号与安全',
  version: '应用版本',
  darkMode: '夜间模式',
  language: '语言设置',
  speech: '语音播报',
  logOut: '退出登录',
  cancel: '取消',
};

export type AccountSettingTexts = typeof chinese;

export const accountSettingTexts = textTable(chinese, {
  title: 'Settings',
  security: 'Account number and security',
  version: 'Application version',
  darkMode: 'Mode',
  language: 'Language',
  speech: 'Spoken announcements',
  logOut: 'Logout',
  cancel: 'Cancel',
});
