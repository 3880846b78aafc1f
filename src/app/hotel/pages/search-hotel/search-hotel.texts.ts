import { SearchDayTexts } from '@app/shared/calendar/search-day/search-day.base';

const chinese = {
  title: '酒店',
  chosenRooms: '已选行程',
  standard: '差旅标准',
  addPassenger: '添加旅客',
  hotelTypes: { normal: '非协议酒店', agreement: '协议酒店', specialprice: '特价酒店' },
  days: { checkin: '入住', checkout: '离店', isShowDayDesc: true } as SearchDayTexts,
  nights: (count: number) => `共${count}晚`,
  earlyMorning: (yesterday: string) => `如需00:00-06:00入住，请选择${yesterday}入住`,
  destination: '目的地',
  noDestination: '请选择目的地',
  noPosition: '未能获取您的位置，请自行选择目的地',
  search: '查询酒店',
  needsPassengers: '请添加乘客',
};

export type SearchHotelTexts = typeof chinese;

const english: SearchHotelTexts = {
  ...chinese,
  title: 'Hotel',
  standard: 'Policy',
  addPassenger: 'Add passengers',
  hotelTypes: { normal: 'No agreement', agreement: 'Agreement', specialprice: 'Special' },
  days: { checkin: 'Check in', checkout: 'Check out' },
  nights: (count) => `Total ${count} Night`,
  destination: 'Destination',
  noPosition: 'Your position could not be found. Please choose the destination yourself.',
  search: 'Search',
  needsPassengers: 'Please Add Passengers',
};

export const searchHotelTexts = { chinese, english };
