import { TmcOutNumberInfo, isTravelNumber } from '@app/booking/form/out-numbers';
import { UsualStyle, baseStyle, defaultStyle } from '@app/booking/form/styles';
import { PayWay } from '@app/order/payment/pay.models';
import { CredentialsEntity, fullName } from '@app/tmc/models/credential.models';
import { ChosenJourney } from './journey-booking.models';
import { Flights, flightsOfFare, flightsOfList } from './journey-flights';

/** The rules in which the two booking pages differ. */
export interface JourneyStyle extends UsualStyle {
  flightsToBook(journey: ChosenJourney): Flights;
  numberOnBill(document: CredentialsEntity): string | undefined;
  /** If undefined, quick pay is offered to users who pay for themselves; an empty list offers nothing more. */
  extraPayWays?: readonly PayWay[];
}

const firstApplication = ({ label, travelUrlInfos }: TmcOutNumberInfo, travelFormNumber: string) =>
  isTravelNumber(label) ? travelFormNumber || travelUrlInfos?.at(0)?.TravelNumber : undefined;

export const reserveStyle: JourneyStyle = {
  ...baseStyle,
  suggestOutNumber: firstApplication,
  identify: ({ credentialStaff, vmCredential }) => ({
    name: credentialStaff?.Name ?? fullName(vmCredential),
    number: vmCredential.Number,
  }),
  flightsToBook: flightsOfList,
  numberOnBill: (document) => document.Number,
  extraPayWays: [],
};

export const foldingStyle: JourneyStyle = {
  ...reserveStyle,
  isReasonRequired: defaultStyle.isReasonRequired,
  reasonOf: defaultStyle.reasonOf,
  suggestOutNumber: (field, travelFormNumber) =>
    firstApplication(field, travelFormNumber) ?? defaultStyle.suggestOutNumber(field, travelFormNumber),
  flightsToBook: flightsOfFare,
  numberOnBill: (document) => document.HideNumber,
  extraPayWays: undefined,
};
