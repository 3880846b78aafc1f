import { ApproverLevel } from '@app/tmc/booking/approval-rules';
import { CostCenterChoice, OrganizationChoice } from '@app/tmc/booking/cost-allocation';
import { IllegalReasonChoice } from '@app/tmc/booking/illegal-reason';
import { PayTypeOption } from '@app/tmc/booking/offered-pay-types';
import { TmcOutNumberInfo } from '@app/tmc/booking/out-numbers';
import { ExpenseTypeEntity, MessageLang } from '@app/tmc/models/booking.models';
import { TmcEmptyModel, TmcEntity } from '@app/tmc/models/company.models';
import { CredentialsEntity } from '@app/tmc/models/credential.models';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { FlightInitialBookDto, InsuranceProductEntity } from '../../models/flight-booking.models';
import { FlightPassengerBookInfo } from '../../models/flight-choice.models';
import { Figure, FlightCabinEntity, FlightSegmentEntity } from '../../models/flight.models';
import type { FlightBookStyle } from './rules/styles';

export type InitialAnswer = FlightInitialBookDto<InsuranceProductEntity>;

export interface Booker {
  isSelf: boolean;
  isSecretary: boolean;
  isAgent: boolean;
}

/** What is chosen once for an account: all its blocks hold the very same record. */
export interface AccountChoices {
  /** Passengers from outside the staff list share the company's. */
  id: string;
  appovalStaff?: StaffEntity;
  notifyLanguage: MessageLang;
  isSkipApprove: boolean;
  tmcOutNumberInfos: TmcOutNumberInfo[];
}

export interface InsuranceChoice {
  insuranceResult: InsuranceProductEntity;
  disabled: boolean;
  showDetail: boolean;
}

/** One passenger on one flight: a block of the form. */
export interface FlightBookCombindInfo extends CostCenterChoice, OrganizationChoice, IllegalReasonChoice {
  id: string;
  modal: FlightPassengerBookInfo;
  account: AccountChoices;
  segment?: FlightSegmentEntity;
  cabin?: FlightCabinEntity;
  /** The broken policy rules, joined by ",". */
  brokenRules: string;
  isReasonAsked: boolean;

  vmCredential: CredentialsEntity;
  credentials: CredentialsEntity[];
  credentialsRequested?: boolean;
  credentialStaff?: StaffEntity;
  credentialStaffApprovers: ApproverLevel[];
  credentialStaffMobiles: { checked: boolean; mobile: string }[];
  credentialStaffEmails: { checked: boolean; email: string }[];
  credentialStaffOtherMobile?: string;
  credentialStaffOtherEmail?: string;
  expenseType?: string;
  insuranceProducts: InsuranceChoice[];
  selectedInsuranceProductId?: Figure;

  isAllowSelectApprove: boolean;
  /** The block shows the rows of its account. */
  isShowGroupedInfo?: boolean;
  isShowApprover?: boolean;
  /** The fees of the whole account, on its last block. */
  serviceFee?: number;

  isShowCredentialDetail: boolean;
  isShowTravelDetail: boolean;
  /** The change rules are unfolded in the block. */
  openrules?: boolean;
}

export interface TicketNotice {
  key: string;
  src: string;
}

/** Everything that one initialisation brings, and what the booker makes of it. */
export interface FlightBookForm {
  style: FlightBookStyle;
  booker: Booker;
  tmc: TmcEntity;
  vmCombindInfos: FlightBookCombindInfo[];
  illegalReasons: TmcEmptyModel[];
  expenseTypes: ExpenseTypeEntity[];
  /** By passenger entry. */
  serviceFees: Partial<Record<string, Figure>>;
  orderTravelPayTypes: PayTypeOption[];
  orderTravelPayType?: OrderTravelPayType;
  isCanSave: boolean;
  isCanSkipApproval: boolean;
  isShowApprove: boolean;
  isShowServiceFee: boolean;
}
