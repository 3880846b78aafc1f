import { textTable } from '@app/core/language/text-table';
import { ProductItem } from '@app/order/models/product-tabs';

const chinese = {
  title: '我的',
  account: '账号: ',
  product: ({ label }: ProductItem) => label,
  credentials: '证件管理',
  approvals: '审批任务',
  contact: '联系我们',
  workflow: '我的待办',
  business: '出差申请',
  invitations: '我的邀请',
  messages: '消息',
  notices: '公司通知',
  settings: '设置',
  developer: '开发者选项',
  profile: '个人信息',
  noRight: '您没有预订权限',
};

export type MyTexts = typeof chinese;

export const myTexts = textTable(chinese, {
  title: 'My',
  account: 'Account: ',
  product: ({ labelEn }) => labelEn,
  credentials: 'Certificate management',
  approvals: 'Approval task',
  contact: 'Contact us',
  workflow: 'My To do',
  business: 'Application for business trip',
  invitations: 'My Invitation',
  messages: 'News',
  notices: 'Company notice',
  settings: 'Set up',
  developer: 'Developer options',
  profile: 'Profile',
  noRight: 'You have no right to book',
});
