import { textTable } from '@app/core/language/text-table';
import { SelectItem } from '@app/shared/components/select/select.component';
import { MessageLang } from '@app/tmc/models/booking.models';

export const languages = (none: string, english: string): SelectItem<MessageLang>[] => [
  { label: none, value: '' },
  { label: '中文', value: 'cn' },
  { label: english, value: 'en' },
];

export const contactTexts = textTable(
  {
    name: '旅客名称:',
    mobile: '手机号:',
    email: '邮箱:',
    language: '通知语言:',
    languages: languages('不发', '英文'),
    remove: '删除联系人',
  },
  {
    name: 'Passenger name:',
    mobile: 'Telephone:',
    email: 'Email:',
    language: 'Notification language:',
    languages: languages('Do not send', 'English'),
    remove: 'Remove contact',
  },
);

export type ContactTexts = typeof contactTexts.chinese;

/** For pages whose row labels have no colons. */
export const plainContactTexts: ContactTexts = {
  ...contactTexts.chinese,
  name: '旅客名称',
  mobile: '手机号',
  email: '邮箱',
  language: '通知语言',
};

export const defaultStyleContactTexts = {
  ...contactTexts.chinese,
  heading: '授权查看账号信息：',
  name: '旅客名称：',
  mobile: '手机号：',
  email: '邮箱：',
  language: '通知语言：',
};
