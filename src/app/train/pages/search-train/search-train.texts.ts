import { textTable } from '@app/core/language/text-table';

const chinese = {
  title: '火车票查询',
  chosenTrains: '已选行程',
  addPassenger: '添加乘客',
  needsPassengers: '请添加乘客',
  standard: '差旅标准',
  changing: '正在改签',
  giveUp: '是否放弃改签？',
  search: '查 询',
  needsStations: '请选择出发站和到达站',
};

export type SearchTrainTexts = typeof chinese;

export const searchTrainTexts = textTable(chinese, {
  ...chinese,
  addPassenger: 'Add passengers',
  standard: 'Policy ',
  search: 'Search',
  needsStations: 'Please choose both stations',
});
