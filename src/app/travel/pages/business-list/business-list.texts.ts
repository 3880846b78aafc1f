import { textTable } from '@app/core/language/text-table';

export const listTexts = textTable(
  {
    isEnglish: false, title: '出差申请', add: '添加', hint: '查询姓名、城市、关键字等', filter: '选择审批单状态', choose: '请选择', cancel: '取消', ok: '确定',
    statuses: ['全部', '通过', '拒绝', '待审核', '待提交'], empty: '暂无申请', traveller: '出行人：', trip: '行程：', furtherTrip: '多程',
    approver: '审批人:', approvalTime: '审批时间：', verdict: '审批状态：', status: '申请状态：', expired: '已过期', revoke: '撤销', revoked: '撤销成功', remove: '删除',
  },
  {
    isEnglish: true, title: 'Business Trip Application', add: 'Add', hint: 'Query name,city,keyword,etc', filter: 'Select approval doc status', choose: 'Please select', cancel: 'Cancel', ok: 'Confirm',
    statuses: ['All', 'Pass', 'Refuse', 'Waiting', 'WaiteSubmit'], empty: 'No application', traveller: 'Travelers：', trip: 'Trip：', furtherTrip: 'Multipass',
    approver: 'Approved By:', approvalTime: 'Approved Time：', verdict: 'Apply status:', status: 'Apply status:', expired: 'Expired', revoke: 'Revoke', revoked: 'The application has been revoked', remove: 'Delete',
  },
);
