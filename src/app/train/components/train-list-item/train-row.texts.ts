import { textTable } from '@app/core/language/text-table';

export type TrainRowTexts = typeof trainRowTexts.chinese;

export const trainRowTexts = textTable(
  {
    about: '约',
    time: '时',
    minute: '分',
    isStopInfo: '经停信息',
    has: '有',
    no: '无',
    Left: '余票',
    agreement: '协',
    agreementDesc: '协议价',
    reserve: '预订',
  },
  {
    about: '',
    time: 'H',
    minute: 'm',
    isStopInfo: 'Stop',
    has: '',
    no: '0',
    Left: 'Left',
    agreement: 'agreement',
    agreementDesc: 'Corporate fare',
    reserve: 'Book',
  },
);
