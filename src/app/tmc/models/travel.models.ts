import type { BaseVariablesEntity } from '@app/core/models/base.models';
import type { OrganizationEntity } from './company.models';
import type { TrafficlineEntity } from './place.models';
import type { StaffEntity } from './staff.models';

export enum TravelFormStatusType {
  Pass = 1,
  Refuse = 2,
  Waiting = 3,
  WaiteSubmit = 4,
  Closed = 5,
}

/** How a travel application gets its approver. */
export enum TravelApprovalType {
  None = 1,
  Free = 2,
  Approver = 3,
}

export interface OutNumberEntity {
  Name: string;
  Code: string;
}

export interface TravelFormTripEntity {
  Id?: string;
  StartDate: string;
  EndDate: string;
  /** The trip's products, joined by ",". */
  TravelTool?: string;
  CheckInCityName?: string;
  CheckInCityCode?: string;
  /** The form's working lists; they are not saved. */
  ToCities?: Partial<TrafficlineEntity>[];
  ToCityArrive?: Partial<TrafficlineEntity>[];
}

export interface TravelFormEntity extends BaseVariablesEntity {
  Id?: string;
  TravelNumber?: string;
  StatusType?: TravelFormStatusType;
  Subject?: string;
  DayCount?: number;
  CostCenterName?: string;
  CostCenterCode?: string;
  Organization?: OrganizationEntity;
  Numbers?: OutNumberEntity[];
  Trips?: TravelFormTripEntity[];
}

/** A travel application as its form holds it. */
export interface TravelApplication {
  TravelForm?: TravelFormEntity;
  StatusType?: TravelFormStatusType;
  Staff?: StaffEntity;
  ApprovalId?: string;
  ApprovalName?: string;
}

export interface TravelSearch {
  PageIndex: number;
  PageSize: number;
  StatusType?: TravelFormStatusType;
  SearchContent?: string;
}
