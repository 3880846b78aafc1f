import { textTable } from '@app/core/language/text-table';

export const roomShowItemTexts = textTable(
  {
    isEnglish: false,
    hotelName: '酒店名称：',
    dateFormat: 'MM月DD日',
    nights: '晚',
    inAll: '共',
    prices: '明细',
    roomDetail: '房型详情',
    overPolicy: '超标：',
    fact: (text: string) => text,
  },
  {
    isEnglish: true,
    hotelName: 'Hotel Name：',
    dateFormat: 'MM-DD',
    nights: 'Night',
    inAll: '',
    prices: 'Details',
    roomDetail: 'Details',
    overPolicy: 'Exceeding:',
    fact: (text) => text.replace('无早', 'No Breakfast'),
  },
);
