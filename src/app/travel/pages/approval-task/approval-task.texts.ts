import { textTable } from '@app/core/language/text-table';

export const taskTexts = textTable(
  {
    isEnglish: false, title: '审批任务', pending: '待我审批', handled: '已审任务', nonePending: '暂无审批', noneHandled: '暂无内容', applicant: '申请人：', time: '申请时间：',
    trip: '行程：', orderTrip: '行程：', days: '出差总天数：', travellers: '出行人：', travelTime: '出行时间：', category: '类别：', priorApproval: '事前审批', number: '单号：',
  },
  {
    isEnglish: true, title: 'Apprival task', pending: 'Approved by me', handled: 'Task reviewed', nonePending: 'No approval', noneHandled: 'No content', applicant: 'Applicant：', time: 'Applicant time：',
    trip: 'Trip：', orderTrip: 'Trip:', days: 'Days：', travellers: 'Travelers：', travelTime: 'Travel time：', category: 'Category：', priorApproval: 'Prior approval', number: 'Odd Numbers：',
  },
);
