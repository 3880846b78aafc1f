import * as usual from '@app/booking/form/styles';
import { travelDocuments } from '@app/booking/passengers/documents';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { HotelCombindInfo } from '../../booking/room-booking.models';
import { guestNameOf } from '../../booking/room-form';

export interface HotelBookStyle extends usual.BookingStyle {
  /** The page supports "随心住", where the guest pays the part above the policy limit. */
  hasFreeBook: boolean;
  /** A guarantee card comes with the mobile number that its bank knows. */
  hasCardMobile: boolean;
  preset(block: HotelCombindInfo): HotelCombindInfo;
}

export const baseStyle: HotelBookStyle = {
  ...usual.baseStyle,
  documents: travelDocuments.hotel,
  accountRowsOn: 'first',
  suggestOutNumber: () => undefined,
  identify: (block) => ({ name: guestNameOf(block), number: block.vmCredential.Number }),
  hasFreeBook: false,
  hasCardMobile: false,
  preset: (block) => block,
};

export const defaultStyle: HotelBookStyle = {
  ...usual.defaultStyle,
  accountRowsOn: 'first',
  documents: travelDocuments.hotel,
  foldsPassengersTogether: true,
  hasApproval: usual.baseStyle.hasApproval,
  identify: (block) => ({ name: guestNameOf(block), number: block.vmCredential.HideNumber }),
  hasFreeBook: true,
  hasCardMobile: true,
  preset: (block) => ({
    ...block,
    // These fields have no checkbox on this page, so their text is always used.
    isOtherCostCenter: true,
    isOtherOrganization: true,
    creditCardPersionInfo: { credentialType: String(CredentialsType.IdCard) },
  }),
};
