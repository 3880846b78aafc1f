import { textTable } from '@app/core/language/text-table';

const awaitingApproval = (status: string) => (status === '等待处理' ? '等待审批' : status);
const pendingToPay = (status: string) => awaitingApproval(status).replace('等待支付', 'Pending to pay');

export const orderCardTexts = textTable(
  {
    number: '编号',
    payable: '应付',
    amount: '金额',
    insured: '(含保险)',
    pay: '去支付',
    passenger: '旅客',
    trainPassenger: '旅客',
    trip: '行程',
    refundFlight: '退票',
    refunding: '退票申请中',
    changeFlight: '改签',
    changing: '改签申请中',
    cancel: '取消订单',
    changeTrain: '改签',
    refundTrain: '退票',
    payAtHotel: '(现付)',
    prepay: '(预付)',
    nights: '晚',
    confirmNumber: '酒店确认号',
    ticketStatus: awaitingApproval,
    stayStatus: awaitingApproval,
    cancelQuestion: '确定取消订单?',
    refundTime: '退票操作需3-15个工作日，退款操作需7-10个工作日',
  },
  {
    number: 'Odd No.',
    payable: 'Payable',
    amount: 'Amount',
    insured: '(Including insurance)',
    pay: 'Pay now',
    passenger: 'Passenger',
    trainPassenger: 'Travel',
    trip: 'Trip',
    refundFlight: 'ReTick',
    refunding: 'Paid Applying',
    changeFlight: 'Rebook',
    changing: '改签申请中',
    cancel: 'Cancel',
    changeTrain: 'Changes',
    refundTrain: 'Paid',
    payAtHotel: '(Pay at hote)',
    prepay: '(Prepay)',
    nights: 'Night',
    confirmNumber: 'Hotel confirm number',
    ticketStatus: (status) => pendingToPay(status).replace('等待审批', 'Pending approval'),
    stayStatus: pendingToPay,
    cancelQuestion: 'Confirm order cancellation',
    refundTime: 'It takes 3-15 days for refund and 7-10 days for refund',
  },
);

export type OrderCardTexts = typeof orderCardTexts.chinese;
