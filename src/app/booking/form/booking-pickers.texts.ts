import { textTable } from '@app/core/language/text-table';

export const pickerTexts = textTable(
  {
    document: '选择证件',
    illegalReason: '超标原因',
    approverTitle: '选择审批人',
    approverHint: '姓名、手机号、空格键 开始查询',
    contactTitle: '选择联系人',
    contactHint: '员工号、姓名、手机号、空格键 开始查询',
    shortContactHint: '员工号、姓名、手机号',
    costCenterTitle: '选择成本中心',
    costCenterHint: '关键字查询',
  },
  {
    document: '选择证件',
    illegalReason: 'Excess reason',
    approverTitle: 'Select approved by',
    approverHint: 'Name and mobile phone number',
    contactTitle: 'Select a contact',
    contactHint: 'employee name,employee number,mobile phone',
    shortContactHint: 'Staff number, name or mobile',
    costCenterTitle: 'Select a cost center',
    costCenterHint: 'Search by keyword',
  },
);
