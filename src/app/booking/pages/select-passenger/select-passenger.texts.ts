import { LanguageHelper } from '@app/core/language/language-helper';
import { textTable } from '@app/core/language/text-table';
import { documentTexts } from '@app/tmc/expired-documents';

const base = {
  title: '选择旅客',
  selected: '已选旅客',
  search: '员工号、姓名、手机号',
  loading: '正在加载...',
  nobody: '暂无数据',
  confirm: '确定',
  passengerName: '旅客姓名',
  idNumber: '证件号码',
  number: '证件号:',
  ownName: '证件姓名:',
  name: '证件姓名:',
  boardingName: '登机名:',
  country: '国籍:',
  gender: '性别:',
  expired: documentTexts.chinese.expired,
  genderOf: (gender?: string) => ({ F: '女', M: '男' })[gender ?? ''] ?? '未知',
  otherDocument: '此人其他证件：',
  outsiderDocument: '证件：',
  category: '旅客类别：',
  frequentPassengers: '常旅客',
};

export type SelectPassengerTexts = typeof base;

const defaultStyle: SelectPassengerTexts = {
  ...base,
  selected: '已选',
  search: '请输入员工号、姓名、手机号',
  confirm: '确 定',
  ownName: '姓名:',
};

const english: SelectPassengerTexts = {
  title: base.title,
  loading: base.loading,
  nobody: base.nobody,
  selected: 'Selected passengers',
  search: 'Employee name and mobile phone',
  confirm: 'Confirm',
  passengerName: 'Passenger Name',
  idNumber: 'ID number',
  number: 'ID No.:',
  ownName: 'ID name:',
  name: 'ID name:',
  boardingName: 'Boarding name:',
  country: 'Nationality:',
  gender: 'Gender:',
  expired: documentTexts.english.expired,
  genderOf: (gender) => ({ F: 'Female', M: 'Male' })[gender ?? ''] ?? 'Unknown',
  otherDocument: 'Other documents of this person：',
  outsiderDocument: 'ID：',
  category: 'Passenger type：',
  frequentPassengers: 'Frequent travellers',
};

export const selectPassengerTexts = { base, defaultStyle, english };

/** Shown in toasts, which the page translation does not reach. */
export const selectionToasts = textTable(
  { otherPolicy: '不能选择此旅客，其差标与已选旅客差标不一致', duplicate: '已添加该旅客' },
  {
    otherPolicy: 'This passenger has another travel policy than those already chosen',
    duplicate: 'This passenger is already chosen',
  },
);

/** The same in every language: the page translation translates them. */
export const selectionMessages = {
  outsider: '非白名单',
  noDocuments: '所选乘客尚无可用证件信息',
  chooseDocument: '请选择一个证件',
  passportNeeded: '需要维护护照或者港澳台通行证',
  numberTaken: '输入的证件号和已选人员的证件号重复，请核实！',
  numberEmpty: '该人员证件号为空，不可添加',
  hasGuest: '您已添加旅客',
  noMorePassengers: LanguageHelper.Flight.getCannotBookMorePassengerTip(),
  added: '完成添加旅客',
  finish: '完成',
  addMore: '继续添加',
};
