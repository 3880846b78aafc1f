import { textTable } from '@app/core/language/text-table';

export const detailTexts = textTable(
  {
    isEnglish: false, title: '出差申请详情', status: '审批状态：', applicant: '申请人：', time: '申请时间：', totalDays: '出差天数：', day: '天', number: '单号：',
    department: '所属部门：', subject: '出差事由：', customer: '客户或公司：', costCenter: '成本中心：', remarks: '备注：', traveller: '出行人：', trip: '行程',
    way: '到达城市:', stay: '入住城市:', dates: '出发时间：', days: '天数：', toggle: '预订按钮', approvers: '审批人：', remark: '备注：',
    book: { flight: '预订国内机票', train: '预订火车票', hotel: '预订国内酒店', 'international-hotel': '预订国际酒店' },
  },
  {
    isEnglish: true, title: 'Travel application details', status: 'Apply status：', applicant: 'Applicant：', time: 'Application time：', totalDays: 'Travel Days：', day: 'Day', number: 'Odd Numbers：',
    department: 'Department：', subject: 'Business trip：', customer: 'Cust or Co：', costCenter: 'Cost center：', remarks: 'Remarks：', traveller: 'Travelers：', trip: 'Trip',
    way: 'Arriving city:', stay: 'Move to city:', dates: 'Departure time：', days: 'Days：', toggle: 'Booking buttons', approvers: 'Approved by：', remark: 'Remark：',
    book: { flight: 'Book Domestic Flight', train: 'Book Trains', hotel: 'Book Domestic Hotel', 'international-hotel': 'Book Overseas Hotel' },
  },
);
