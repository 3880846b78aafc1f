import { domesticTimeStamp } from '@app/core/app-helper/dates';
import { IllegalReasonChoice, effectiveIllegalReason, typedOrPickedReason } from '@app/tmc/booking/illegal-reason';
import { TmcOutNumberInfo, isTravelNumber } from '@app/tmc/booking/out-numbers';
import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { CredentialsType } from '@app/tmc/models/credential.models';
import { FlightSegmentEntity } from '../../../models/flight.models';

const INSURANCE_CLOSES_HOURS_BEFORE = 2;

/** The rules in which the booking pages differ. */
export interface FlightBookStyle {
  /** Staff under a policy come first and show their account's rows on every leg, not only on the last. */
  hasRowsOnEveryLeg: boolean;
  hiddenCredentialTypes: readonly CredentialsType[];
  hasApproval(tmc: TmcEntity): boolean;
  isInsurable(segment: FlightSegmentEntity | undefined): boolean;
  isForcedInsuranceLocked(tmc: TmcEntity): boolean;
  isReasonRequired(tmc: TmcEntity): boolean;
  reasonOf(choice: IllegalReasonChoice, tmc: TmcEntity): string;
  /** For a field that is still empty once the travel applications are known. */
  suggestOutNumber(field: TmcOutNumberInfo, travelFormNumber: string): string | undefined;
}

export const defaultStyle: FlightBookStyle = {
  hasRowsOnEveryLeg: true,
  hiddenCredentialTypes: [
    CredentialsType.HmPass,
    CredentialsType.TwPass,
    CredentialsType.TaiwanEp,
    CredentialsType.ResidencePermit,
  ],
  hasApproval: (tmc) => tmc.FlightApprovalType !== TmcApprovalType.None,
  isInsurable: () => true,
  isForcedInsuranceLocked: (tmc) => !!tmc.MandatoryBuyInsurance,
  isReasonRequired: (tmc) => !!tmc.IsNeedIllegalReason,
  reasonOf: typedOrPickedReason,
  suggestOutNumber({ label, staffNumber, travelUrlInfos = [] }, travelFormNumber) {
    if (label.toLowerCase() === 'staffnumber') return staffNumber;
    if (!isTravelNumber(label)) return undefined;
    return travelFormNumber || (travelUrlInfos.length === 1 ? travelUrlInfos[0].TravelNumber : undefined);
  },
};

/** Also the English page's. */
export const baseStyle: FlightBookStyle = {
  hasRowsOnEveryLeg: false,
  hiddenCredentialTypes: [],
  hasApproval: (tmc) => !!tmc.FlightApprovalType && tmc.FlightApprovalType !== TmcApprovalType.None,
  isInsurable: (segment) =>
    !segment?.TakeoffTime ||
    (domesticTimeStamp(segment.TakeoffTime) - Date.now()) / 3_600_000 > INSURANCE_CLOSES_HOURS_BEFORE,
  isForcedInsuranceLocked: () => true,
  isReasonRequired: () => true,
  reasonOf: (choice, tmc) => (tmc.IsAllowCustomReason ? effectiveIllegalReason(choice) : (choice.illegalReason ?? '')),
  suggestOutNumber: ({ label, travelUrlInfos }, travelFormNumber) =>
    isTravelNumber(label) && travelUrlInfos?.length ? travelFormNumber : undefined,
};
