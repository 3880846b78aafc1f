import { bookingDfTexts, bookingTexts } from '@app/booking/form/booking.texts';
import { textTable } from '@app/core/language/text-table';

const { chinese, english } = bookingTexts;

/** The words of the base page, and of the English one. */
export const journeyBookingTexts = textTable(
  {
    ...chinese,
    noFlights: '还没有选择航班',
    bookingInfo: '航班预订信息',
    leg: (position: number) => `第${position}程`,
    addDays: (days: number) => `(+${days}天)`,
    contacts: '添加联系人:',
    addContact: '添加联系人',
    total: '总价:',
    fees: { fare: '机票票价', tax: '税费' },
    waiting: '正在预订中，请稍候',
    maintainDocument: (position: number) => `请维护第${position}个旅客的证件`,
    noDocuments: '所选乘客尚无可用证件信息',
  },
  {
    ...english,
    title: 'Confirmation information',
    requestFailed: 'error',
    retry: 'Try click',
    noFlights: 'No flight has been chosen yet',
    bookingInfo: 'Flight reservation information',
    leg: (position) => `${position}\u00a0`,
    addDays: (days) => `(+${days}Day)`,
    overPolicy: 'Over standard:',
    mobiles: 'Contact number:',
    otherMobile: 'Other number：',
    otherEmail: 'Other email：',
    level: chinese.level,
    allApprove: chinese.allApprove,
    anyApproves: chinese.anyApproves,
    notifyLanguage: 'Notification language:',
    unit: chinese.unit,
    contactMissing: chinese.contactMissing,
    contacts: 'Add a Contact:',
    addContact: 'Add a Contact',
    payTypes: 'Payment method:',
    payTypeName: (label) => label.replace('公付', 'Company'),
    fees: { fare: 'Air ticket price', tax: 'Tax' },
    serviceFeeLine: 'Service charge',
    waiting: '正在预订中，请稍候',
    maintainDocument: (position) => `请维护第${position}个旅客的证件`,
    noDocuments: '所选乘客尚无可用证件信息',
  },
);

export type JourneyBookingTexts = typeof journeyBookingTexts.chinese;

/** The default style has Chinese only. */
export const journeyBookingDfTexts = {
  ...journeyBookingTexts.chinese,
  ...bookingDfTexts,
  total: '总价:',
  tip: '提示信息：',
};

const onPassport = {
  throughTaiwan: '如在台湾中转/经停，请选择护照并携带后续航班行程单',
  throughHongKongOrMacau: '使用护照出行的乘客，须同时持有7天内前往第三国或地区的机票',
};

export const documentAdvice = {
  ...onPassport,
  passportOnly: '非港澳台地区出行，请选择护照，证件信息请重新填写！',
  toTaiwan: `大陆乘客往来台湾，请使用台湾通行证;${onPassport.throughTaiwan}`,
  toHongKongOrMacau: `大陆乘客往来香港或澳门，请使用港澳通行证;${onPassport.throughHongKongOrMacau}`,
  ofHongKongOrMacau: '中国香港或中国澳门乘客来往内地，建议使用回乡证出行',
  ofTaiwan: '中国台湾乘客来往内地，建议使用台胞证出行',
};
