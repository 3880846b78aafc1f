import { hotelDetailTexts as atHome } from '@app/hotel/detail/hotel-detail.texts';

const chinese = { ...atHome.chinese, selectedPassengers: '已选旅客' };

export type InterHotelDetailTexts = typeof chinese;

const defaultStyle: InterHotelDetailTexts = { ...chinese, score: (grade) => grade };

const english: InterHotelDetailTexts = {
  ...atHome.english,
  selectedPassengers: 'Chosen guests',
  score: chinese.score,
  noScore: chinese.noScore,
  roomName: chinese.roomName,
  details: 'Detail',
  infoTitle: 'Hotel information',
};

export const interHotelDetailTexts = { chinese, defaultStyle, english };
