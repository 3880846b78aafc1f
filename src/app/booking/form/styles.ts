import { TmcApprovalType, TmcEntity } from '@app/tmc/models/company.models';
import { CredentialsType } from '@app/tmc/models/credential.models';
import type { DocumentRule } from '../passengers/documents';
import type { BookingBlock } from './form.models';
import { IllegalReasonChoice, effectiveIllegalReason, typedOrPickedReason } from './illegal-reason';
import { TmcOutNumberInfo, isStaffNumber, isTravelNumber } from './out-numbers';

export type AccountRowsOn = 'first' | 'last' | 'every';

/** The rules that differ between the booking pages. A product copies one of the three styles and overrides what it needs. */
export interface BookingStyle {
  /** Which blocks of an account show its rows. With 'every', all staff with a travel policy show them, and come first. */
  accountRowsOn: AccountRowsOn;
  /** Hides the rows for cost centre or department if the company has none. */
  hidesUnusedAllocation: boolean;
  /** The product's row of `travelDocuments`. */
  documents: DocumentRule;
  /** The documents whose holder's name can be corrected, on a base or an English page. */
  renamableCredentialTypes?: readonly CredentialsType[];
  /** In the default style, one tap opens or closes the details of all passengers. */
  foldsPassengersTogether?: boolean;
  hasApproval(type: TmcApprovalType | undefined): boolean;
  isReasonRequired(tmc: TmcEntity): boolean;
  reasonOf(choice: IllegalReasonChoice, tmc: TmcEntity): string;
  /** The suggestion for an empty field. For a travel number, it is called after the travel applications are loaded. */
  suggestOutNumber(field: TmcOutNumberInfo, travelFormNumber: string): string | undefined;
  /** How the alert of a failed check names the passenger. */
  identify(block: BookingBlock): { name?: string; number?: string };
}

/** Every product names its documents itself. */
export type UsualStyle = Omit<BookingStyle, 'documents'>;

export const defaultStyle: UsualStyle = {
  accountRowsOn: 'every',
  hidesUnusedAllocation: true,
  hasApproval: (type) => type !== TmcApprovalType.None,
  isReasonRequired: (tmc) => !!tmc.IsNeedIllegalReason,
  reasonOf: typedOrPickedReason,
  suggestOutNumber({ label, staffNumber, travelUrlInfos = [] }, travelFormNumber) {
    if (isStaffNumber(label)) return staffNumber;
    if (!isTravelNumber(label)) return undefined;
    return travelFormNumber || (travelUrlInfos.length === 1 ? travelUrlInfos[0].TravelNumber : undefined);
  },
  identify: ({ vmCredential }) => ({ name: vmCredential.Name, number: vmCredential.HideNumber }),
};

export const baseStyle: UsualStyle = {
  accountRowsOn: 'last',
  hidesUnusedAllocation: false,
  hasApproval: (type) => !!type && type !== TmcApprovalType.None,
  isReasonRequired: () => true,
  reasonOf: (choice, tmc) => (tmc.IsAllowCustomReason ? effectiveIllegalReason(choice) : (choice.illegalReason ?? '')),
  suggestOutNumber: ({ label, travelUrlInfos }, travelFormNumber) =>
    isTravelNumber(label) && travelUrlInfos?.length ? travelFormNumber : undefined,
  identify: ({ vmCredential }) => ({ name: vmCredential.Name, number: vmCredential.Number }),
};

export const englishStyle: UsualStyle = {
  ...baseStyle,
  identify: ({ credentialStaff, vmCredential }) => ({
    name: credentialStaff?.Name ?? vmCredential.Name,
    number: vmCredential.Number,
  }),
};
