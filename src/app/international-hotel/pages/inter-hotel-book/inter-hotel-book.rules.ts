import { Checks, usualChecks } from '@app/booking/form/checks';
import { BookingProduct } from '@app/booking/form/form.models';
import { PayTypeOption } from '@app/booking/form/offered-pay-types';
import { CONTACT_FIELDS } from '@app/booking/form/passes-checks';
import { Bill, areFeesCounted } from '@app/booking/form/prices';
import { passengersToBook } from '@app/booking/form/requests';
import { travelDocuments } from '@app/booking/passengers/documents';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { cardChecks } from '@app/hotel/booking/guarantee-card';
import { RoomBookingForm } from '@app/hotel/booking/room-booking.models';
import { RoomBookingTexts } from '@app/hotel/booking/room-booking.texts';
import {
  companyPaysFees,
  contactGapOf,
  contactsCheck,
  feePayers,
  hasServiceFee,
  roomBlockOf,
} from '@app/hotel/booking/room-form';
import { averagePrices, roomBills } from '@app/hotel/booking/room-prices';
import { linkmansOf, roomToBook } from '@app/hotel/booking/room-requests';
import { brokenRulesOf, isPaidAtHotel, isPaidThroughUs } from '@app/hotel/booking/room-terms';
import { HotelInitialBookDto, HotelPassengerDto } from '@app/hotel/hotel-booking.models';
import { HotelPassengerBookInfo as Entry } from '@app/hotel/hotel.models';
import { OrderHotelType } from '@app/order/models/order-status.models';
import { dateText } from '@app/shared/calendar/date-texts';
import { OrderBookDto } from '@app/tmc/models/booking.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { InterHotelCombindInfo as Block, checkInPersonsChecks, namesToBook } from './check-in-persons';
import { InterHotelBookStyle } from './inter-hotel-book.styles';

export const interHotelProduct: BookingProduct<Entry, Block, HotelInitialBookDto> = {
  travelType: 'Hotel',
  approvalTypeOf: (tmc) => tmc.InternationalHotelApprovalType,
  payTypeOf: (tmc) => tmc.InternationalHotelPayType,
  verdictOf: (entry) => ({ Rules: brokenRulesOf(entry.bookInfo?.roomPlan) }),
  blockOf: (usual, answer) => ({
    ...roomBlockOf(usual, answer),
    creditCardInfo: { expirationYear: String(new Date().getFullYear()), expirationMonth: '1' },
  }),
};

/** The company's usual pay type is preset even when it is not on offer, but not when the server offers none at all. */
export function initOrderTravelPayTypes(form: RoomBookingForm, style: InterHotelBookStyle, texts: RoomBookingTexts) {
  const offered = form.orderTravelPayTypes.filter(({ value }) => style.offers(form, value));
  if (form.orderTravelPayTypes.length) form.orderTravelPayType = form.tmc.InternationalHotelPayType || undefined;
  form.orderTravelPayTypes = payChoices(form, offered, style, texts);
}

function payChoices(
  form: RoomBookingForm,
  offered: PayTypeOption[],
  { alwaysAsksFeePayer, asksPayerOfHiddenFee }: InterHotelBookStyle,
  texts: RoomBookingTexts,
): PayTypeOption[] {
  const [{ roomPlan }] = form.vmCombindInfos;
  if (isPaidThroughUs(roomPlan)) return offered;
  // If the server lists no pay types, the booker cannot choose who pays the fee.
  const canAsk = form.orderTravelPayTypes.length > 0;
  const isFeeCounted = asksPayerOfHiddenFee && canAsk ? areFeesCounted(form) : form.tmc.IsShowServiceFee;
  const isPayerAsked = alwaysAsksFeePayer && canAsk;
  const isPayerKnown = !isPayerAsked && companyPaysFees(form.tmc.InternationalHotelPayType);
  if (!isPaidAtHotel(roomPlan) || (isFeeCounted && hasServiceFee(form) && !isPayerKnown))
    return feePayers(offered, texts);
  return [{ label: texts.payAtDesk, value: form.orderTravelPayType ?? OrderTravelPayType.Company }];
}

/** Includes rooms that are paid at the hotel. An agent's total also includes the fees that the company hides in the panel. */
export function billsAbroad(form: RoomBookingForm, texts: RoomBookingTexts): Bill[] {
  const listed = { ...form, isShowServiceFee: !!form.tmc.IsShowServiceFee };
  const hasHiddenFees = areFeesCounted(form) && !areFeesCounted(listed);
  return roomBills(listed, texts, {
    nightsOf: averagePrices,
    amountOf: ({ roomPlan, ownServiceFee }) => AppHelper.add(roomPlan.TotalAmount, hasHiddenFees ? ownServiceFee : 0),
  });
}

export function checkRounds(): Checks<Block>[] {
  const { approver, credentialType, ...others } = usualChecks;
  const contactLabel = (block: Block) => CONTACT_FIELDS[contactGapOf(block)?.field ?? 'accountId'];
  return [
    { contacts: { ...contactsCheck, label: (_texts, block) => contactLabel(block) || '联系人账号不能为空' } },
    {
      approver,
      ...cardChecks<Block>(),
      ...checkInPersonsChecks,
      credentialType,
      passport: {
        fails: ({ vmCredential }) => !travelDocuments.hotelAbroad(vmCredential),
        label: () => '请选择合适的证件',
        row: credentialType.row,
      },
      ...others,
    },
  ];
}

export function bookRequestOf(form: RoomBookingForm, style: InterHotelBookStyle): OrderBookDto<HotelPassengerDto> {
  const Passengers = passengersToBook(form, (block) => {
    const firstDay = dateText(block.roomPlan.BeginDate);
    return {
      ...roomToBook(block, style.hasCardMobile),
      ...namesToBook(block),
      OrderHotelType: OrderHotelType.International,
      CheckinTime: firstDay ? `${firstDay}T14:00:00` : block.arrivalHotelTime,
    };
  });
  return { IsFromOffline: false, Linkmans: linkmansOf(form), Passengers };
}
