import { hotelDetailTexts as atHome } from '@app/hotel/detail/hotel-detail.texts';

/** No tabs, no map and no week days. */
const abroad = { roomsTab: '', openMap: '', checkIn: () => '', checkOut: () => '' };

const chinese = { ...atHome.chinese, ...abroad, selectedPassengers: '已选旅客' };

export type InterHotelDetailTexts = typeof chinese;

const defaultStyle: InterHotelDetailTexts = { ...chinese, score: (grade) => grade };

const english: InterHotelDetailTexts = {
  ...atHome.english,
  ...abroad,
  filterPolicy: 'Filter',
  selectedPassengers: 'Chosen guests',
  score: chinese.score,
  noScore: chinese.noScore,
  roomName: chinese.roomName,
  pictureCount: String,
  details: 'Detail',
  infoTitle: 'Hotel information',
};

export const interHotelDetailTexts = { chinese, defaultStyle, english };
