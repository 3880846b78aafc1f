import { textTable } from '@app/core/language/text-table';

export const searchTicketTexts = textTable(
  {
    title: '订单查询条件',
    passengerName: '旅客姓名',
    startDate: '开始日期',
    endDate: '结束日期',
    orderNumber: '订单编号',
    orderStatus: '订单状态',
    ticketStatus: '机票状态',
    fromCity: '出发城市',
    toCity: '到达城市',
    search: '搜索',
    statuses: { all: '所有', waitHandle: '等待审核', waitPay: '等待支付', finish: '完成', cancel: '取消' },
  },
  {
    title: 'Order query conditions',
    passengerName: 'Passenger name',
    startDate: 'Start date',
    endDate: 'End date',
    orderNumber: 'Order No',
    orderStatus: 'Order status',
    ticketStatus: 'Ticket status',
    fromCity: 'Starting city',
    toCity: 'Arrival City',
    search: 'Search',
    statuses: {
      all: 'All',
      waitHandle: 'Pending approval',
      waitPay: 'To be paid',
      finish: 'Complete',
      cancel: 'Cancel',
    },
  },
);

export type SearchTicketTexts = typeof searchTicketTexts.chinese;
