import { toLinkmans } from '@app/booking/form/contacts';
import { toOutNumbers } from '@app/booking/form/out-numbers';
import { passengerToInitialize } from '@app/booking/form/requests';
import { isSameId } from '@app/core/models/same-id';
import { HotelPassengerDto } from '../hotel-booking.models';
import { HotelPassengerBookInfo, RoomPlanEntity } from '../hotel.models';
import { orderCardOf } from './guarantee-card';
import { HotelCombindInfo, RoomBookingForm } from './room-booking.models';
import { brokenRulesOf } from './room-terms';

export const roomToInitialize = (entry: HotelPassengerBookInfo): HotelPassengerDto => ({
  ...passengerToInitialize(entry),
  RoomPlan: entry.bookInfo?.roomPlan,
});

/** The fields of a guest in a Book request, in addition to the usual fields of a passenger. */
export const roomToBook = (block: HotelCombindInfo, hasCardMobile: boolean) => ({
  ClientId: undefined,
  RoomPlan: roomPlanToBook(block.modal),
  OrderCard: orderCardOf(block, hasCardMobile),
  OutNumbers: toOutNumbers(block.account.tmcOutNumberInfos),
  IllegalPolicy: brokenRulesOf(block.roomPlan).join(','),
});

/** A copy of the guest's plan for a Book request, with the room and the hotel. */
function roomPlanToBook({ bookInfo }: HotelPassengerBookInfo): RoomPlanEntity {
  const { hotelEntity: hotel, hotelRoom, roomPlan } = bookInfo ?? {};
  const room = { Id: hotelRoom?.Id, ...roomPlan?.Room };
  const { Name } = hotel?.Rooms?.find(({ Id }) => isSameId(Id, room.Id)) ?? hotelRoom ?? {};
  const Hotel = {
    Id: hotel?.Id,
    Name: hotel?.Name,
    Address: hotel?.Address,
    Phone: hotel?.Phone,
    CityCode: hotel?.CityCode,
  };
  return { ...roomPlan, Room: { ...room, Name, Hotel } };
}

export const linkmansOf = (form: RoomBookingForm) =>
  toLinkmans(form.vmCombindInfos.flatMap(({ addContacts }) => addContacts));
