import { textTable } from '@app/core/language/text-table';
import { detailTexts } from '../../detail/detail.texts';

export const flightDetailTexts = textTable(
  {
    ...detailTexts.chinese,
    title: '机票订单详情',
    orderNumber: '订单编号',
    orderStatus: '订单状态',
    payment: '付款方式',
    madeAt: '完成时间',
    payable: '应付金额',
    paid: '已付金额',
    name: '旅客姓名',
    email: '联系邮箱',
    breach: '违规内容',
    ticketTitle: '航班信息',
    ticketStatus: '机票状态',
    ticketNumber: '票号',
    flight: '航班号',
    shared: '共享',
    plane: '机型',
    takeoff: '起飞',
    arrival: '到达',
    original: '原始航班信息',
  },
  {
    ...detailTexts.english,
    title: 'Ticket order details',
    orderNumber: 'Order No.',
    orderStatus: 'Order status',
    payableHint: 'Amount details',
    paid: 'Amount paid',
    name: 'Passenger name',
    email: 'Contact email',
    insured: '(含保险)',
    ticketTitle: 'Flight information',
    ticketStatus: 'Ticket status',
    ticketNumber: 'Ticket No.',
    flight: 'Flight No.',
    shared: 'Share',
    plane: 'Aircraft',
    takeoff: 'Take off',
    arrival: 'Arrive',
    original: 'Original flight information',
  },
);

export type FlightDetailTexts = typeof flightDetailTexts.chinese;

export const flightDfTexts = { ...flightDetailTexts.chinese, askedAt: '发起时间:', deadline: '截止时间:' };
