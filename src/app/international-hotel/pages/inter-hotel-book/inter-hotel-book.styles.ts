import { BookingTerms } from '@app/booking/flow/booking.models';
import { BookingBlock } from '@app/booking/form/form.models';
import * as usual from '@app/booking/form/styles';
import { travelDocuments } from '@app/booking/passengers/documents';
import { RoomBookingForm } from '@app/hotel/booking/room-booking.models';
import { checkOrderTravelPayType, guestNameOf } from '@app/hotel/booking/room-form';
import { OrderTravelPayType, isPaidByTraveller } from '@app/tmc/models/order.models';
import { InterHotelBookTexts } from './inter-hotel-book.texts';

export interface InterHotelBookStyle extends usual.BookingStyle {
  /** A guarantee card comes with the mobile number that its bank knows. */
  hasCardMobile: boolean;
  /** If the room is paid at the hotel, the booker is asked who pays the service fee, even where the company usually does. */
  alwaysAsksFeePayer: boolean;
  /** The booker is also asked if the company hides the fee, unless the company pays it. */
  asksPayerOfHiddenFee: boolean;
  offers(form: RoomBookingForm, payType: OrderTravelPayType): boolean;
  termsOf(form: RoomBookingForm, texts: InterHotelBookTexts): BookingTerms;
}

const abroad = {
  accountRowsOn: 'first',
  hidesUnusedAllocation: false,
  documents: travelDocuments.hotelAbroad,
  hasApproval: usual.baseStyle.hasApproval,
  identify: (block: BookingBlock) => ({ name: guestNameOf(block), number: block.vmCredential.HideNumber }),
} as const;

export const baseStyle: InterHotelBookStyle = {
  ...usual.baseStyle,
  ...abroad,
  suggestOutNumber: () => undefined,
  hasCardMobile: false,
  alwaysAsksFeePayer: true,
  asksPayerOfHiddenFee: false,
  offers: (form, payType) =>
    checkOrderTravelPayType(form, payType) || (payType === OrderTravelPayType.Credit && form.booker.isAgent),
  termsOf: ({ booker, orderTravelPayType }, texts) =>
    booker.isSelf && isPaidByTraveller(orderTravelPayType)
      ? { isPayableUnchecked: true, extraPayWays: [] }
      : { closingNotice: texts.booked },
};

export const defaultStyle: InterHotelBookStyle = {
  ...usual.defaultStyle,
  ...abroad,
  // The booker has to pick the travel application, even if a guest has only one.
  suggestOutNumber: (field, travelFormNumber) =>
    usual.defaultStyle.suggestOutNumber({ ...field, travelUrlInfos: [] }, travelFormNumber),
  hasCardMobile: true,
  alwaysAsksFeePayer: false,
  asksPayerOfHiddenFee: true,
  offers: () => true,
  termsOf: () => ({ isToldToWait: () => true }),
};
