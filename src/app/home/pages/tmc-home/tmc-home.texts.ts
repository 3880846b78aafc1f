import { textTable } from '@app/core/language/text-table';

const chinese = {
  welcome: '，欢迎您',
  switchCustomer: '切换客户',
  flight: '机票',
  hotel: '酒店',
  train: '火车票',
  rentalCar: '用车',
  flightGp: 'GP机票',
  demand: '需求单',
  flightDynamic: '航班动态',
  waitingTasks: '待办',
  youHave: { before: '，您有', count: '1张', after: '待出行行程' },
  viewNow: '立即查看',
  takesOff: { before: '将于', after: '后起飞' },
  leaves: { before: '将于', after: '后出发' },
  timeLeft: (countdown: string) => countdown,
  checkIn: '入住',
  hotHotels: '热门酒店',
  banner: '推广活动',
  noRight: '您没有预订权限',
  applicationLeft: '接下来的预订将不再关联出差申请。如需继续关联，请重新打开该申请。',
  comingSoon: '即将上线',
  initializing: '正在初始化...',
  stillInitializing: '正在初始化，请稍候',
  logInAgain: '请重新登录!',
};

export type TmcHomeTexts = typeof chinese;

export const tmcHomeTexts = textTable(chinese, {
  welcome: ', Welcome',
  switchCustomer: 'Switch',
  flight: 'Flight',
  hotel: 'Hotel',
  train: 'Train',
  rentalCar: 'Use Car',
  flightGp: 'GP Flight',
  demand: 'Demand ',
  flightDynamic: 'Flight Dynamics',
  waitingTasks: 'To Do',
  youHave: { before: ', You have a ticket for travel', count: '', after: '' },
  viewNow: 'View Now',
  takesOff: { before: 'The plane will take off in ', after: '' },
  leaves: { before: 'The train will leave in ', after: '' },
  // The app's page translation is too slow for a text that changes every second.
  timeLeft: (countdown) => countdown.replace('天', 'd'),
  checkIn: ' Check In',
  hotHotels: 'Recommend Hotels',
  banner: 'Promotion',
  noRight: 'You have no right to book this',
  applicationLeft:
    'Your next booking will not be part of the travel application. To book more for it, please open it again.',
  comingSoon: 'Coming soon',
  initializing: 'Getting ready...',
  stillInitializing: 'Getting ready, please wait',
  logInAgain: 'Please log in again.',
});
