import { TmcApprovalType } from '@app/tmc/models/company.models';
import { StaffApprover, StaffEntity } from '@app/tmc/models/staff.models';

export interface ApproverLevel {
  Tag?: string;
  Type?: number;
  approvers: StaffApprover[];
}

/** Whether the booker chooses the approver. A passenger from outside has no `staff` record. */
export function isAllowSelectApprove(
  type: TmcApprovalType | undefined,
  staff: StaffEntity | undefined,
  isOverPolicy: boolean,
): boolean {
  if (!type || type === TmcApprovalType.None) return false;
  if (!staff) return true;
  const isFreeChoice = type === TmcApprovalType.Free || type === TmcApprovalType.ExceedPolicyFree;
  const isAlwaysDue = type === TmcApprovalType.Free || type === TmcApprovalType.Approver;
  return (isAlwaysDue || isOverPolicy) && (isFreeChoice || !staff.Approvers?.length);
}

/** Whether the order goes to the passengers' own approvers. */
export function isShowApprove(type: TmcApprovalType | undefined, isOverPolicy: boolean): boolean {
  return type === TmcApprovalType.Approver || (type === TmcApprovalType.ExceedPolicyApprover && isOverPolicy);
}

export function approverLevels(approvers?: readonly StaffApprover[]): ApproverLevel[] {
  // JavaScript lists integer keys in ascending order, which is the order of the levels.
  const levels: Record<string, ApproverLevel> = {};
  for (const approver of approvers ?? []) {
    // The server sends the type as a number or as text.
    const level = (levels[approver.Tag ?? ''] ??= { Tag: approver.Tag, Type: Number(approver.Type), approvers: [] });
    level.approvers.push(approver);
  }
  return Object.values(levels);
}
