import { AppHelper } from '@app/core/app-helper/app-helper';
import { HotelPaymentType } from '@app/order/models/order-status.models';
import { Check, markedRow } from '@app/tmc/booking/checks';
import { findContactGap } from '@app/tmc/booking/contacts';
import { BookingBlock } from '@app/tmc/booking/form.models';
import { PayTypeOption } from '@app/tmc/booking/offered-pay-types';
import { CONTACT_FIELDS } from '@app/tmc/booking/passes-checks';
import { areFeesCounted } from '@app/tmc/booking/prices';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { HotelInitialBookDto } from '../hotel-booking.models';
import { HotelPassengerBookInfo } from '../hotel.models';
import { HotelCombindInfo, RoomBookingForm } from './room-booking.models';
import { RoomBookingTexts } from './room-booking.texts';

const { Company, Balance } = OrderTravelPayType;

export function roomBlockOf(
  usual: BookingBlock<HotelPassengerBookInfo>,
  answer: HotelInitialBookDto,
): HotelCombindInfo {
  return {
    ...usual,
    roomPlan: usual.modal.bookInfo?.roomPlan ?? {},
    guaranteeWindow: answer.RoomPlans?.find(({ PassengerClientId }) => PassengerClientId === usual.modal.id),
    creditCardInfo: {},
    creditCardPersionInfo: {},
    addContacts: [],
    isShowRoomPlanRulesDesc: true,
  };
}

/** Without the company's list for hotels, no pay type is. */
export const checkOrderTravelPayType = ({ tmc }: RoomBookingForm, value: OrderTravelPayType) =>
  !!tmc.HotelOrderPayType?.includes(OrderTravelPayType[value]);

/**
 * The buttons under the pay-type heading, for a form whose preset is in place.
 * For a room that is paid at the hotel, all that can be chosen is who pays the service fee.
 */
export function payChoices(form: RoomBookingForm, offered: PayTypeOption[], texts: RoomBookingTexts): PayTypeOption[] {
  const blocks = form.vmCombindInfos;
  const payment = Number(blocks.at(0)?.roomPlan.PaymentType);
  if (payment === HotelPaymentType.Prepay || payment === HotelPaymentType.Settle) return offered;

  const atDesk = [{ label: texts.payAtDesk, value: Company }];
  const hasFee = areFeesCounted(form) && AppHelper.add(...blocks.map(({ ownServiceFee }) => ownServiceFee)) !== 0;
  if (!hasFee) return atDesk;
  const preset = form.orderTravelPayType;
  if (preset === Company || preset === Balance) return form.tmc.IsShowServiceFee ? atDesk : [];
  return offered.map(({ label, value }) => ({ label: texts.payAtDeskWithFee(label), value }));
}

const contactGapOf = ({ addContacts }: HotelCombindInfo) => findContactGap(addContacts, 'both');

export const contactsCheck: Check<HotelCombindInfo> = {
  fails: (block) => !!contactGapOf(block),
  label(_texts, block) {
    const owner = block.credentialStaff?.Name ?? block.vmCredential.HideNumber ?? '';
    return `联系人${owner}信息${CONTACT_FIELDS[contactGapOf(block)?.field ?? 'accountId']}不能为空`;
  },
  row: markedRow('contactsid'),
};
