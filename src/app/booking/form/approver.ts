import { SelectItem } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';

/** A search result reads "name|e-mail|staff number". */
export function approverOf({ Text, Value }: SelectItem): StaffEntity {
  const [Name, Email, Number] = Text.split('|');
  return { AccountId: Value, Name, Email, Number, Account: { Id: Value, Name, Email } };
}

/** A passenger's `ApprovalId`. `isWanted`: the booker may choose the approver and has not skipped approval. */
export function approvalIdOf(approver: StaffEntity | undefined, isWanted: boolean): string {
  return (isWanted && (approver?.AccountId || approver?.Account?.Id)) || '0';
}
