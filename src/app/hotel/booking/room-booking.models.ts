import { AddContactEntity } from '@app/booking/form/contacts';
import { BookingBlock, BookingForm } from '@app/booking/form/form.models';
import { GuaranteeWindow } from '../hotel-booking.models';
import { HotelPassengerBookInfo, RoomPlanEntity } from '../hotel.models';
import { GuaranteeCard } from './guarantee-card';

/** One guest in one room, at home or abroad: a block of the form. */
export interface HotelCombindInfo extends BookingBlock<HotelPassengerBookInfo>, GuaranteeCard {
  /** The guest's own record. The bed preference is stored in it, and so is kept when the form is loaded again. */
  roomPlan: RoomPlanEntity;
  /** "YYYY-MM-DD HH:mm". */
  arrivalHotelTime?: string;
  guaranteeWindow?: GuaranteeWindow;
  addContacts: AddContactEntity[];
  isShowRoomPlanRulesDesc: boolean;
}

export type RoomBookingForm = BookingForm<HotelCombindInfo>;
