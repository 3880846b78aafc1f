import type { BaseVariablesEntity } from '@app/core/models/base.models';
import type { OutNumberEntity } from '@app/tmc/models/booking.models';
import type { OrganizationEntity } from '@app/tmc/models/company.models';
import type { CountryEntity } from '@app/tmc/models/place.models';
import type { StaffEntity } from '@app/tmc/models/staff.models';

export enum TravelFormStatusType {
  Pass = 1,
  Refuse = 2,
  Waiting = 3,
  WaiteSubmit = 4,
  Closed = 5,
}

export interface TravelCityEntity {
  Id?: string;
  Code?: string;
  Name?: string;
  EnglishName?: string;
  Pinyin?: string;
  IsHot?: boolean;
  Selected?: boolean;
  Country?: Partial<CountryEntity>;
}

export interface TravelFormTripEntity {
  Id?: string;
  /** "Domestic" or "International". */
  TripType?: string;
  Day?: number;
  IsBackway?: boolean;
  FromCityCode?: string;
  FromCityName?: string;
  /** Several cities are joined by ",", codes and names in the same order. */
  ToCityCode?: string;
  ToCityName?: string;
  /** Missing in a new trip until the user picks a day: see `datedTrip`. */
  StartDate?: string;
  EndDate?: string;
  /** The trip's products, joined by ",". */
  TravelTool?: string;
  CheckInCityName?: string;
  CheckInCityCode?: string;
  /** The form's working lists; they are not saved. */
  ToCities?: TravelCityEntity[];
  ToCityArrive?: TravelCityEntity[];
  travelTools?: string[];
  toCityNames?: string;
  toCityInName?: string;
}

export interface TravelFormEntity extends BaseVariablesEntity<{ ApprovalId: string; ApprovalName: string }> {
  Id?: string;
  TravelNumber?: string;
  StatusType?: TravelFormStatusType;
  Status?: TravelFormStatusType;
  StatusTypeName?: string;
  IsOverdue?: boolean;
  Applicant?: string;
  InsertTime?: string;
  ApplyTime?: string;
  ApprovalTime?: string;
  ApprovalId?: string;
  ApprovalName?: string;
  OrganizationId?: string;
  CustomerName?: string;
  Detail?: string;
  Subject?: string;
  DayCount?: number;
  CostCenterName?: string;
  CostCenterCode?: string;
  Organization?: OrganizationEntity;
  Numbers?: OutNumberEntity[];
  Trips?: TravelFormTripEntity[];
}

/** One step of an application's approval. */
export interface TravelHistoryEntity {
  Name?: string;
  Account?: { RealName?: string };
  /** A `TaskStatusType`. */
  Status?: number;
  StatusName?: string;
  Remark?: string;
  HandleTime?: string;
}

/** A travel application as its form holds it. */
export interface TravelFormDetailEntity {
  /** The number that people see; `TravelForm.Id` is the key. */
  TravelFormId?: string;
  OrganizationId?: string;
  OutNumbers?: OutNumberEntity[];
  Histories?: TravelHistoryEntity[];
  PageIndex?: number;
  PageSize?: number;
  TravelForm?: TravelFormEntity;
  StatusType?: TravelFormStatusType;
  Staff?: StaffEntity;
  ApprovalId?: string;
  ApprovalName?: string;
}

export type TravelInitInfoEntity = Pick<TravelFormDetailEntity, 'Staff' | 'ApprovalId' | 'ApprovalName'>;

export interface TravelSearch {
  PageIndex: number;
  PageSize: number;
  /** A picked status travels as a text; 0 means all. */
  StatusType?: number | string;
  SearchContent?: string;
  IsShowLoading?: boolean;
}

/** Its `Variables` fill the search for one product of a trip. */
export type TravelReserveEntity<Cities extends object> = BaseVariablesEntity<Cities>;
