import { textTable } from '@app/core/language/text-table';
import { detailTexts } from '../../detail/detail.texts';

export const trainDetailTexts = textTable(
  {
    ...detailTexts.chinese,
    title: '火车票订单详情',
    ticketTitle: '车次信息',
    ticketStatus: '车票状态',
    train: '列车号',
    seat: '座位信息',
    idCard: '可刷身份证进站',
    gate: '检票口',
    from: '出发站',
    to: '目的地',
    departure: '发车时间',
    arrival: '到达时间',
    original: '原始车票信息',
  },
  {
    ...detailTexts.english,
    title: 'Train ticket order details',
    outNumbers: 'External No.:',
    expenseType: 'Fee Classes:',
    ticketTitle: 'Train number information',
    ticketStatus: 'Ticket status',
    train: 'Train No.',
    seat: 'Seat information',
    idCard: 'The gate takes your ID card',
    gate: 'Ticket Check',
    from: 'Departure Station',
    to: 'Destination',
    departure: 'Departure Time',
    arrival: 'Arrival Time',
    original: 'Original ticket information',
  },
);

export type TrainDetailTexts = typeof trainDetailTexts.chinese;

export const trainDfTexts = { ...trainDetailTexts.chinese, breach: '违规内容', ticketNumber: '票号' };
