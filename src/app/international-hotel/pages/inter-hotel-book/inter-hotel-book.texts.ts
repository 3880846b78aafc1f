import { bookingTexts } from '@app/booking/form/booking.texts';
import { textTable } from '@app/core/language/text-table';
import { roomBookingDfTexts, roomBookingTexts } from '@app/hotel/booking/room-booking.texts';

/** The words of the base page, and of the English one. */
export const interHotelBookTexts = textTable(
  {
    ...roomBookingTexts.chinese,
    mainPerson: '主入住人',
    otherPerson: '其他入住人',
    lastName: '姓氏(英文/拼音)',
    firstName: '名字(英文/拼音)',
    addPerson: '添加入住人',
    removePerson: '删除入住人',
    payAtDeskWithFee: (payType: string) => `前台现付(服务费:${payType})`,
    feesAtHotel: roomBookingTexts.chinese.roomFees,
    booked: '下单成功!',
  },
  {
    ...roomBookingTexts.english,
    mainPerson: 'Main occupant',
    otherPerson: 'Other occupants',
    lastName: 'Surname(Eng/Pinyin)',
    firstName: 'Name(Eng/Pinyin)',
    addPerson: 'Add occupants',
    removePerson: 'Remove occupant',
    overPolicy: 'Exceeding:',
    bookingRules: 'Booking rules:',
    mobiles: 'Contact No.',
    otherMobile: 'Other No.:',
    otherEmail: 'Other email',
    serviceFee: bookingTexts.english.serviceFee,
    level: bookingTexts.english.level,
    payAtDeskWithFee: (payType) => `Pay at hotel(Service fee:${payType})`,
    total: 'Total:',
    feesAtHotel: 'Details',
    roomFees: 'Details',
    sheetNights: 'Night,',
    required: bookingTexts.english.required,
    booked: 'Checkout success',
  },
);

export type InterHotelBookTexts = typeof interHotelBookTexts.chinese;

/** The default style has Chinese only. */
export const interHotelBookDfTexts = {
  ...interHotelBookTexts.chinese,
  ...roomBookingDfTexts,
  payAtDeskWithFee: roomBookingTexts.chinese.payAtDeskWithFee,
  otherMobile: '其他电话：',
  emails: '联系邮箱：',
  otherEmail: '其他邮箱：',
  organization: { ...roomBookingDfTexts.organization, department: '部门：' },
  costCenter: { ...roomBookingDfTexts.costCenter, CostCenter: '成本中心：' },
  reason: { Excess: '超标原因：', Other: '其他原因：' },
  expense: { FeeType: '费用类别：' },
  approver: '审批人：',
  skipApproval: '跳过审批：',
  notifyLanguage: '通知语言：',
  serviceFee: '服务费：',
  approvers: '审批人：',
  level: bookingTexts.chinese.level,
  overPolicy: roomBookingTexts.chinese.overPolicy,
  submit: '提交',
};
