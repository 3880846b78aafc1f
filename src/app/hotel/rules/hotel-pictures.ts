import { HotelEntity, HotelPicture, RoomEntity } from '../hotel.models';

/** The pictures or, if there are none, the first default picture that exists. */
export function picturesOr(urls: string[], ...standIns: (string | undefined)[]): string[] {
  return urls.length ? urls : standIns.flatMap((url) => url || []).slice(0, 1);
}

export function getHotelImageUrls(hotel?: HotelEntity): string[] {
  return (hotel?.HotelImages ?? []).flatMap((image) => image.ImageUrl || image.FullFileName || image.FileName || []);
}

export function getRoomImages(hotel: HotelEntity, room: RoomEntity): string[] {
  return (hotel.HotelImages ?? [])
    .filter(({ Room }) => Room && String(Room.Id) === String(room.Id))
    .flatMap((image) => image.ImageUrl || image.FullFileName || []);
}

export const thumbnailOf = (url?: string) => url?.replace('Mobile640_960', 'Hotel70_70');

export const asPictures = (urls: readonly string[]): HotelPicture[] => urls.map((url) => ({ url, imageUrl: url }));
