/** Why a passenger books against the policy. The typed text stays when the "other" box is unticked. */
export interface IllegalReasonChoice {
  illegalReason?: string;
  isOtherIllegalReason?: boolean;
  otherIllegalReason?: string;
}

/** For a form with the "other reason" box. Empty when the box is ticked and nothing is typed. */
export function effectiveIllegalReason(choice: IllegalReasonChoice): string {
  return (choice.isOtherIllegalReason ? choice.otherIllegalReason : choice.illegalReason)?.trim() ?? '';
}

/** For a form that always shows the text field for another reason. */
export function typedOrPickedReason({ illegalReason, otherIllegalReason }: IllegalReasonChoice): string {
  return otherIllegalReason?.trim() || illegalReason || '';
}
