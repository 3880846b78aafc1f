import { HotelDetailEntity, RoomEntity, RoomPlanEntity } from '../hotel.models';
import { getAvgPrice } from './room-plans';

type Room = RoomEntity | null | undefined;

const factOf = (room: Room, matches: (fact: HotelDetailEntity) => boolean | undefined) =>
  room?.RoomDetails?.find(matches);

export const getRoomArea = (room: Room) => factOf(room, ({ Tag, Name }) => Tag === 'Area' || Name === '面积');

export const getFloor = (room: Room) => factOf(room, ({ Tag, Name }) => Tag === 'Floor' || Name === '楼层');

export const getRenovationDate = (room: Room) => factOf(room, ({ Tag }) => Tag === 'RenovationDate');

export const getComments = (room: Room) => factOf(room, ({ Tag }) => Tag === 'Comments');

export function getCapacity(room: Room): HotelDetailEntity | undefined {
  const fact = factOf(room, ({ Tag, Name }) => Tag === 'Capacity' || Name?.includes('入住人数'));
  return fact?.Description ? fact : undefined;
}

export const getBedType = (room: Room) => factOf(room, ({ Tag, Name }) => Tag === 'BedType' || Name?.includes('床型'));

export function getRoomPlanDescriptions(room: Room): string[] {
  const text = factOf(room, ({ Name }) => Name === '描述')?.Description;
  return text ? String(text).split('、') : [];
}

/** The lowest price of the bookable plans, or of all plans if none is bookable; 0 for a room without plans. */
export function getRoomLowestAvgPrice({ RoomPlans = [] }: RoomEntity, canBook: (plan: RoomPlanEntity) => boolean) {
  const bookable = RoomPlans.filter(canBook);
  return RoomPlans.length ? Math.min(...(bookable.length ? bookable : RoomPlans).map(getAvgPrice)) : 0;
}

/** Some suppliers write the unit themselves. */
export const areaText = (area: string, unit: 'm²' | '㎡') => (!area || /m|㎡|平/i.test(area) ? area : area + unit);

/** The area, the bed and the capacity as texts. Empty if unknown. */
export function roomPhrases(room: Room): Record<'area' | 'bed' | 'capacity', string> {
  const [area, bed, capacity] = [getRoomArea, getBedType, getCapacity].map((read) => read(room)?.Description);
  return { area: areaText(String(area ?? ''), 'm²'), bed: bed ?? '', capacity: capacity ? `可住${capacity}人` : '' };
}
