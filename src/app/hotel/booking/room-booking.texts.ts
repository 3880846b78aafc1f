import { defaultStyleContactTexts } from '@app/booking/components/book-contacts/book-add-contacts.texts';
import { bookingDfTexts, bookingTexts } from '@app/booking/form/booking.texts';
import { textTable } from '@app/core/language/text-table';

const inBoth = {
  requestFailed: bookingTexts.chinese.requestFailed,
  retry: bookingTexts.chinese.retry,
  waiting: '正在预订中，请稍候',
  overPolicy: '超标:',
  bookingRules: '预订规则:',
  toiletries: '2019年7月1日起，部分城市将不再主动提供牙刷等一次性日用品，建议自行准备。',
  level: bookingTexts.chinese.level,
  allApprove: bookingTexts.chinese.allApprove,
  anyApproves: bookingTexts.chinese.anyApproves,
  fields: bookingTexts.chinese.fields,
  required: bookingTexts.chinese.required,
};

/** The words of the base page, and of the English one. */
export const roomBookingTexts = textTable(
  {
    ...bookingTexts.chinese,
    ...inBoth,
    title: '信息确认',
    noRooms: '还没有选择房间',
    adult: '成人',
    roomInfo: '酒店预订信息',
    atHotel: '(到酒店支付)',
    passengerInfo: '旅客信息',
    mobiles: '联系方式',
    otherMobile: '其他号码:',
    emails: '联系邮箱',
    otherEmail: '其他邮箱',
    approvers: '审批人',
    payTypes: '支付方式',
    payAtDesk: '前台现付',
    payAtDeskWithFee: (payType: string) => `前台现付（服务费:${payType}）`,
    feesAtHotel: '到店支付',
    roomFees: '房费明细',
    nightsInAll: '晚,共',
    sheetNights: '晚,共',
    submit: '生成订单',
    arrivalMissing: '请选择到店信息',
    nightOver: '所选房间的入住日期已过，请重新选择房间',
  },
  {
    ...bookingTexts.english,
    ...inBoth,
    title: 'Confirmation information',
    noRooms: 'No room has been chosen yet',
    adult: 'Adult',
    roomInfo: 'Hotel Reservation information',
    atHotel: '(Pay at hotel)',
    passengerInfo: 'Passenger information',
    mobiles: 'Contact number',
    emails: 'Contact email',
    otherEmail: 'Contact mailbox',
    approvers: 'Approved by',
    notifyLanguage: 'Notification language:',
    serviceFee: 'service fee:',
    contacts: 'Add contacts:',
    payTypes: 'Payment method',
    payTypeName: (label) => label.replace('公付', 'Company'),
    payAtDesk: 'Pay at hotel',
    payAtDeskWithFee: (payType) => `Pay at hotel(Service fee):${payType}）`,
    total: 'Total amount:',
    feesAtHotel: 'Pay at hotel',
    roomFees: 'Room fare details',
    nightsInAll: 'Night, ',
    sheetNights: 'Night',
    arrivalMissing: 'Arrival time',
    nightOver: 'The check-in date of your room has passed. Please choose a room again.',
  },
);

export type RoomBookingTexts = typeof roomBookingTexts.chinese;

/** The default style has Chinese only. */
export const roomBookingDfTexts = {
  ...roomBookingTexts.chinese,
  ...bookingDfTexts,
  waiting: inBoth.waiting,
  mobiles: '联系电话',
  otherMobile: '其他电话',
  otherMobileHint: '电话',
  otherEmailHint: '邮箱',
  approvers: '审批人',
  level: (tag = '') => `第${tag}级审批`,
  contactRows: defaultStyleContactTexts,
  payAtDeskWithFee: (payType: string) => `前台现付（服务费 ${payType}）`,
};
