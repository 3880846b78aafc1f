import { textTable } from '@app/core/language/text-table';
import { SearchDayTexts } from '@app/shared/calendar/search-day/search-day.base';
import { searchRowTexts } from '../../components/inter-search-rows/inter-search-rows.component';

export const searchTexts = textTable(
  {
    title: '酒店查询',
    chosenRooms: '已选行程',
    standard: '差旅标准',
    addPassenger: '添加旅客',
    passengerButton: (count: number): string | undefined => (count ? '已选旅客' : '添加旅客'),
    days: { checkin: '入住', checkout: '离店', isShowDayDesc: true } as SearchDayTexts,
    nights: (count: number) => `共${count}晚`,
    rows: searchRowTexts.chinese,
    search: '查询酒店',
  },
  {
    title: 'Overseas Hotels',
    chosenRooms: '已选行程',
    standard: 'Policy',
    addPassenger: 'Add passengers',
    passengerButton: () => undefined,
    days: { checkin: 'Check in', checkout: 'Check out' },
    nights: (count) => `${count}Night`,
    rows: searchRowTexts.english,
    search: 'Search',
  },
);
