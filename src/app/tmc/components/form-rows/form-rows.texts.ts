import { textTable } from '@app/core/language/text-table';

export const formRowTexts = textTable(
  {
    choose: '请选择',
    enter: '请输入',
    ok: '确定',
    cancel: '取消',
    year: '年',
    month: '月',
    name: '名称',
    code: '代码',
    enterReason: '请输入超标原因',
    enterOtherReason: '请输入其他原因',
    noChoice: '--不选--',
    loadingTravelNumbers: '正在加载行程单号...',
    nothingFound: '暂无数据',
  },
  {
    choose: 'Please select',
    enter: 'Please enter',
    ok: 'Confirm',
    cancel: 'Cancel',
    year: 'Year',
    month: 'Month',
    name: 'Name',
    code: 'Code',
    enterReason: 'Enter the reason',
    enterOtherReason: 'Enter another reason',
    noChoice: '--None--',
    loadingTravelNumbers: 'Loading travel numbers...',
    nothingFound: 'No data',
  },
);
