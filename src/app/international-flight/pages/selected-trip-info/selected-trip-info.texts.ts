import { textTable } from '@app/core/language/text-table';

const chinese = {
  title: '已选行程',
  tripNumber: (number: number) => `第${number}程`,
  duration: '飞行时长 ',
  days: '天',
  shared: '共享',
  oneWay: '单程提醒：持商务、旅游等短期签证的旅客或免签的旅客建议购买返程机票或第三地机票，以免无法办理乘机和出境手续',
  passengers: '旅客',
  confirm: '确定',
};

export const selectedTripTexts = textTable(chinese, {
  ...chinese,
  tripNumber: String,
  duration: 'Flight duration',
  days: 'Day',
  confirm: 'Confirm',
});
