import { isEnglish } from '@app/core/language/language';
import { InterHotelEntity } from '../international-hotel.models';

export const englishTextOf = ({ HotelSummaries }: InterHotelEntity, tag: 'name' | 'address') =>
  HotelSummaries?.find(({ Tag, Lang }) => Tag?.toLowerCase() === tag && Lang === 'en')?.Content;

/** Sets the texts for English pages. Missing ones are taken from `former`, an earlier record of the same hotel. */
export function withEnglishTexts(hotel: InterHotelEntity, former?: InterHotelEntity): InterHotelEntity {
  if (!isEnglish()) return hotel;
  const EnName = englishTextOf(hotel, 'name') ?? former?.EnName;
  const EnAddress = englishTextOf(hotel, 'address') ?? former?.EnAddress;
  return Object.assign(hotel, { EnName, EnAddress });
}
