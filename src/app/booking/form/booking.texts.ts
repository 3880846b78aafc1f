import { textTable } from '@app/core/language/text-table';
import { languages, plainContactTexts } from '../components/book-contacts/book-add-contacts.texts';

/** The texts of every base and English booking page. Each product copies them and adds its own. */
export const bookingTexts = textTable(
  {
    isEnglish: false,
    title: '确认信息',
    requestFailed: '请求数据出错',
    noAnswer: '初始化失败',
    retry: '点击重试',
    passengerUnknown: '旅客信息不完整，请重新选择旅客',
    waiting: '正在预订中，请稍候...',

    overPolicy: '超标：',

    passengerInfo: '旅客信息:',
    reason: { Excess: '超标原因', Other: '其他原因' },
    expense: { FeeType: '费用类别' },
    costCenter: { CostCenter: '成本中心', Other: '其他' },
    organization: { department: '部门', other: '其他' },
    mobiles: '联系方式:',
    otherMobile: '其他号码：',
    otherMobileHint: '请输入其他号码',
    emails: '联系邮箱：',
    otherEmail: '其他邮箱：',
    otherEmailHint: '请输入其他邮箱',
    insurance: '保险:',
    insurancePrice: (price: unknown) => `(${price}元)`,
    details: '详情',
    showMore: '显示更多',
    approvers: '审批人：',
    level: (tag = '') => `第${tag}级审批:`,
    allApprove: '所有通过',
    anyApproves: '任意通过',

    notifyLanguage: '通知语言:',
    languages: languages('不发', '英文'),
    skipApproval: '跳过审批:',
    serviceFee: '服务费:',
    approver: '审批人:',
    unit: '元',

    contacts: '授权账号查看订单:',
    addContact: '授权账号查看订单',
    payTypes: '支付方式：',
    payTypeName: (label: string) => label,
    payInTime: '(请在20分钟内完成支付)',
    noPayTypes: '没有可选择的支付方式或支付方式已经被关闭，请联系客服。',

    total: '总计:',
    feeDetails: '明细',
    serviceFeeLine: '服务费',
    save: '保存订单',
    submit: '提交',

    missing: (name: string, number: string, field: string) => `${name} 【${number}】 ${field} 信息不能为空`,
    fields: {
      approver: '审批人',
      credentialType: '证件类型',
      credentialNumber: '证件号',
      illegalReason: '超标原因',
      mobile: '手机号',
      payType: '支付方式',
    },
    required: (label = '') => `${label}必填`,
    contactMissing: (position: number, field: string) => `第${position}个联系人信息${field}不能为空`,
  },
  {
    isEnglish: true,
    title: 'Confirmation Information',
    requestFailed: 'Error in request data',
    noAnswer: 'The server has sent no booking form',
    retry: 'Click try',
    passengerUnknown: 'A passenger’s details are incomplete. Please choose the passengers again.',
    waiting: 'Reservation in progress,please wait...',

    overPolicy: 'Exceeding：',

    passengerInfo: 'Passenger information:',
    reason: { Excess: 'Excess reason', Other: 'Other' },
    expense: { FeeType: 'Expense Type' },
    costCenter: { CostCenter: 'Cost Center', Other: 'Other' },
    organization: { department: 'Department', other: 'Other' },
    mobiles: 'Contact information:',
    otherMobile: 'Contact number:',
    otherMobileHint: 'Please enter another number',
    emails: 'Contact email：',
    otherEmail: 'Contact mailbox：',
    otherEmailHint: 'Please enter another email',
    insurance: 'Insurance:',
    insurancePrice: (price) => `(${price}RMB)`,
    details: 'Details',
    showMore: 'Show more',
    approvers: 'Approved by：',
    level: (tag = '') => `${tag}:`,
    allApprove: 'all must approve',
    anyApproves: 'any one approves',

    notifyLanguage: 'SMS:',
    languages: languages('Do not send', 'English'),
    skipApproval: 'Skip approval:',
    serviceFee: 'Service fee:',
    approver: 'Approved by:',
    unit: 'RMB',

    contacts: 'Add contacts',
    addContact: 'Add contacts',
    payTypes: 'Payment method：',
    payTypeName: (label) =>
      label
        .replace('公付', 'Company')
        .replace('个付', 'Personal')
        .replace('余额付', 'Balance')
        .replace('信用付', 'Credit'),
    payInTime: '',
    noPayTypes: 'Payment method is not set, please contact customer service.',

    total: 'Total:',
    feeDetails: 'Details',
    serviceFeeLine: 'Service fee',
    save: 'Save',
    submit: 'Submit',

    missing: (name, number, field) => `${name} 【${number}】 ${field} Information cannot be empty`,
    fields: {
      approver: 'Approver',
      credentialType: 'Document type',
      credentialNumber: 'Document number',
      illegalReason: 'Excess reason',
      mobile: 'Mobile number',
      payType: 'Payment method',
    },
    required: (label = '') => `${label} Required `,
    contactMissing: (position, field) => `Contact ${position}: ${field || 'the account'} cannot be empty`,
  },
);

export type BookingTexts = typeof bookingTexts.chinese;

/** The default style has Chinese only. */
export const bookingDfTexts = {
  ...bookingTexts.chinese,
  title: '信息确认',
  chooseCredential: '选择证件',
  addCredential: '新增',
  insurancePrice: (price: unknown) => `￥${price}/人`,
  passengerInfo: '旅客信息',
  mobiles: '联系方式',
  otherMobile: '其他号码',
  emails: '联系邮箱',
  otherEmail: '其他邮箱',
  travelInfo: '出差信息',
  otherReasonHint: '请输入其他原因',
  approver: '审批人',
  notifyLanguage: '通知语言',
  skipApproval: '跳过审批',
  serviceFee: '服务费',
  contacts: '授权账号查看订单',
  contactRows: plainContactTexts,
  payTypes: '支付方式',
  total: '总计：',
  submit: '生成订单',
};

export type BookingDfTexts = typeof bookingDfTexts;
