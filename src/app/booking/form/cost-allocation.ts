import { PassengerDto } from '@app/tmc/models/booking.models';
import { OrganizationEntity, SelectItem } from '@app/tmc/models/company.models';
import { StaffEntity } from '@app/tmc/models/staff.models';

export interface ChosenCostCenter {
  code?: string;
  name?: string;
}

/** The cost-centre fields of a passenger's form. The typed texts stay when the "other" box is unticked. */
export interface CostCenterChoice {
  costCenter?: ChosenCostCenter;
  isOtherCostCenter?: boolean;
  otherCostCenterCode?: string;
  otherCostCenterName?: string;
}

/** The department fields of a passenger's form. The typed name stays when the "other" box is unticked. */
export interface OrganizationChoice {
  organization?: OrganizationEntity;
  isOtherOrganization?: boolean;
  otherOrganizationName?: string;
}

/** The initial values of a passenger's form: his own cost centre and department. */
export function presetCostAllocation(staff: StaffEntity | undefined) {
  const costCenter: ChosenCostCenter = { code: staff?.CostCenter?.Code, name: staff?.CostCenter?.Name };
  const organization: OrganizationEntity = { Code: staff?.Organization?.Code, Name: staff?.Organization?.Name };
  return { costCenter, organization };
}

/** A search result reads "code-name", and both may hold a "-" of their own. */
export function costCenterOf({ Text, Value }: SelectItem): ChosenCostCenter {
  const prefix = `${Value}-`;
  return { code: Value, name: Text.slice(Text.startsWith(prefix) ? prefix.length : Text.lastIndexOf('-') + 1) };
}

/** Code and name always come from the same source. */
export function effectiveCostCenter(choice: CostCenterChoice): Pick<PassengerDto, 'CostCenterCode' | 'CostCenterName'> {
  const typed = { code: choice.otherCostCenterCode?.trim(), name: choice.otherCostCenterName?.trim() };
  const used = choice.isOtherCostCenter && (typed.code || typed.name) ? typed : choice.costCenter;
  return { CostCenterCode: used?.code ?? '', CostCenterName: used?.name ?? '' };
}

export function effectiveOrganization(
  choice: OrganizationChoice,
): Pick<PassengerDto, 'OrganizationCode' | 'OrganizationName'> {
  const typedName = choice.otherOrganizationName?.trim();
  const used: OrganizationEntity | undefined =
    choice.isOtherOrganization && typedName ? { Name: typedName } : choice.organization;
  return { OrganizationCode: used?.Code ?? '', OrganizationName: used?.Name };
}
