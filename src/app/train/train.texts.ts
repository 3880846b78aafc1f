import { textTable } from '@app/core/language/text-table';

export const trainTexts = textTable(
  {
    refundTitle: '退票信息',
    orderNumber: '订单编号:',
    departure: '发车时间：',
    cancel: '取消',
    confirmRefund: '确认退票',
    refundRequested: '申请已提交',
    changeFailed: '改签失败，请联系客服人员',
  },
  {
    refundTitle: 'Refund',
    orderNumber: 'Order no. ',
    departure: 'Departs: ',
    cancel: 'Cancel',
    confirmRefund: 'Refund ticket',
    refundRequested: 'Your request has been sent',
    changeFailed: 'The ticket could not be changed. Please contact customer service.',
  },
);
