import { bookingDfTexts, bookingTexts } from '@app/booking/form/booking.texts';
import { textTable } from '@app/core/language/text-table';
import { trainRowTexts } from '../../components/train-list-item/train-row.texts';

/** The words of the base page, and of the English one, with those of the train's row. */
export const trainBookTexts = textTable(
  {
    ...bookingTexts.chinese,
    ...trainRowTexts.chinese,
    noTrains: '还没有选择车次',
    adult: '[成人]',
    ticketInfo: '车票预订信息:',
    passengerInfo: '旅客信息：',
    emails: '联系邮箱:',
    approvers: '审批人:',
    contacts: '授权账号查看订单：',
    fare: '票价',
    oldFare: '原票价',
    oldInsurance: '原保险',
    submit: '12306预订',
    submitChange: '提交订单',
  },
  {
    ...bookingTexts.english,
    ...trainRowTexts.english,
    title: 'Confirmation information',
    retry: 'Try click',
    waiting: 'Booking in progress, please wait...',
    noTrains: 'No train has been chosen yet',
    adult: '[Adult]',
    ticketInfo: 'Ticket booking information:',
    otherMobile: 'Contact number',
    emails: 'Contact email:',
    otherEmail: 'Other email:',
    approvers: 'Approved by:',
    level: bookingTexts.chinese.level,
    allApprove: 'All pass',
    anyApproves: 'Any pass',
    notifyLanguage: 'Notification language:',
    contacts: 'Add contacts:',
    payTypes: 'Payment method:',
    payTypeName: (label) => label.replace('公付', 'Company'),
    fare: 'Ticket Price',
    oldFare: 'Old ticket',
    oldInsurance: 'Old insurance',
    submit: '12306 Book',
    submitChange: 'Submit',
  },
);

export type TrainBookTexts = typeof trainBookTexts.chinese;

const { title, total, submit } = trainBookTexts.chinese;

/** The default style has Chinese only. */
export const trainBookDfTexts = {
  ...trainBookTexts.chinese,
  ...bookingDfTexts,
  ...{ title, total, submit },
  seatNotice: '如果本次列车剩余席位无法满足您的选座需求,系统将自动为您分配席位',
  overPolicy: '超标:',
  switchAccount: '切换12306账号',
  mobiles: '联系电话:',
  emails: '联系邮箱：',
  organization: { department: '部门：', other: '其他部门：' },
  costCenter: { CostCenter: '成本中心：', Other: '其他成本中心：' },
  otherMobile: '其他电话：',
  otherMobileHint: '电话',
  otherEmail: '其他邮箱：',
  otherEmailHint: '邮箱',
  name: '名称',
  code: '代码',
  approvers: '审批人:',
  expense: { FeeType: '费用类别：' },
  approver: '审批人：',
  notifyLanguage: '通知语言：',
  skipApproval: '跳过审批:',
  serviceFee: '服务费:',
};

/** The railway's requirements. On the English page, the page translation translates them. */
export const railwayDemands = {
  unverified: '您尚未验证12306账户,可能导致无法线上退改签,则需登录乘车人12306账户或至火车站退改签',
  cancel: '取消',
  verifyAgain: '重新验证12306',
  checkMobile: (mobile: string, code: string) =>
    `使用手机号${mobile},发送验证码${code}到12306进行手机身份验证(验证码30分钟内有效)`,
  sendFromHere: '用本机号码发送',
};
