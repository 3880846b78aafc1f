import { AppHelper } from '@app/core/app-helper/app-helper';
import { textsInUse } from '@app/core/language/text-table';
import { isSameId } from '@app/order/order-rules';
import { approverLevels, isAllowSelectApprove, isShowApprove } from '@app/tmc/booking/approval-rules';
import { presetCostAllocation } from '@app/tmc/booking/cost-allocation';
import { getDefaultPayType, offeredPayTypes } from '@app/tmc/booking/offered-pay-types';
import { buildOutNumbers } from '@app/tmc/booking/out-numbers';
import { StaffEntity } from '@app/tmc/models/staff.models';
import { FlightPassengerBookInfo as Entry } from '../../../models/flight-choice.models';
import { FlightSegmentEntity } from '../../../models/flight.models';
import {
  AccountChoices,
  Booker,
  FlightBookCombindInfo as Block,
  FlightBookForm,
  InitialAnswer,
  TicketNotice,
} from '../flight-book.models';
import { flightBookTexts } from '../flight-book.texts';
import { credentialOf } from './documents';
import { arrangeBlocks } from './grouping';
import { FlightBookStyle } from './styles';

export interface FormSource {
  answer: InitialAnswer;
  /** Those with a chosen flight. */
  entries: readonly Entry[];
  booker: Booker;
  style: FlightBookStyle;
  /** Its pay types stay when the answer brings none. */
  previous?: FlightBookForm;
}

/** The airline that pays no compensation for delays, and whose orders cannot be saved for later. */
export const NO_FRILLS_CARRIER = '9C';

const isNoFrills = (segment?: FlightSegmentEntity) =>
  segment?.Carrier === NO_FRILLS_CARRIER || !!segment?.AirlineName?.includes('春秋航空');
const listOf = (text?: string) => text?.split(',').filter(Boolean) ?? [];

/** Throws rather than leave a passenger out. */
export function buildForm(source: FormSource): FlightBookForm {
  const { answer, entries, booker, style } = source;
  const { Tmc: tmc, ServiceFees: serviceFees } = answer;
  const accounts = new Map<string, AccountChoices>();
  const blocks = entries.map((entry) => buildBlock(entry, accounts, source));
  return {
    style,
    booker,
    tmc,
    serviceFees,
    vmCombindInfos: arrangeBlocks(blocks, ({ modal }) => serviceFees[modal.id ?? ''], style.hasRowsOnEveryLeg),
    illegalReasons: answer.IllegalReasons.map((Name) => ({ Name })),
    expenseTypes: answer.ExpenseTypes,
    ...payTypesOf(source),
    isCanSave: booker.isAgent && !blocks.some(({ segment }) => isNoFrills(segment)),
    isCanSkipApproval: style.hasApproval(tmc) && !booker.isSelf && !booker.isAgent,
    isShowApprove: isShowApprove(
      tmc.FlightApprovalType,
      blocks.some(({ brokenRules }) => brokenRules),
    ),
    isShowServiceFee: !!tmc.IsShowServiceFee || booker.isAgent,
  };
}

function buildBlock(entry: Entry, accounts: Map<string, AccountChoices>, source: FormSource): Block {
  const { answer } = source;
  const { flightSegment: segment, flightPolicy } = entry.bookInfo ?? {};
  const id = String(entry.passenger?.AccountId || answer.Tmc.Account?.Id || '');
  if (!id || !entry.passenger) throw textsInUse(flightBookTexts).passengerUnknown;

  const record = answer.Staffs.find(({ Account }) => isSameId(Account?.Id, id));
  const staff = isSameId(answer.Tmc.Account?.Id, id) ? entry.credential?.Staff : record?.CredentialStaff;
  const account = accounts.get(id) ?? { id, appovalStaff: record?.DefaultApprover, ...accountDefaults(staff, source) };
  accounts.set(id, account);

  const brokenRules = flightPolicy?.Rules?.join(',') ?? '';
  const vmCredential = credentialOf(entry);
  return {
    id: AppHelper.uuid(),
    modal: entry,
    account,
    segment,
    cabin: flightPolicy?.Cabin,
    brokenRules,
    isReasonAsked: !!brokenRules && !entry.isNotWhitelist,
    vmCredential,
    credentials: entry.credential ? [vmCredential] : [],
    ...staffFields(staff),
    ...insuranceFields(entry, source),
    expenseType: answer.ExpenseTypes.at(0)?.Name,
    isAllowSelectApprove: isAllowSelectApprove(answer.Tmc.FlightApprovalType, staff, !!brokenRules),
    isShowCredentialDetail: false,
    isShowTravelDetail: true,
  };
}

function accountDefaults(staff: StaffEntity | undefined, { answer, booker }: FormSource) {
  const tmcOutNumberInfos = buildOutNumbers(answer, staff, { isRequiredEnforced: booker.isSelf || booker.isSecretary });
  return { notifyLanguage: 'cn' as const, isSkipApprove: false, tmcOutNumberInfos };
}

function staffFields(staff: StaffEntity | undefined) {
  return {
    credentialStaff: staff,
    credentialStaffApprovers: approverLevels(staff?.Approvers),
    credentialStaffMobiles: listOf(staff?.Account?.Mobile).map((mobile, index) => ({ mobile, checked: !index })),
    credentialStaffEmails: listOf(staff?.Account?.Email).map((email, index) => ({ email, checked: !index })),
    ...presetCostAllocation(staff),
  };
}

function insuranceFields({ id = '', passenger, bookInfo }: Entry, { answer, style }: FormSource) {
  const products = style.isInsurable(bookInfo?.flightSegment) ? (answer.Insurances[id] ?? []) : [];
  const forcedId = Number(passenger?.Policy?.FlightForceInsuranceId);
  const disabled = !!forcedId && style.isForcedInsuranceLocked(answer.Tmc);
  return {
    insuranceProducts: products.map((insuranceResult) => ({ insuranceResult, disabled, showDetail: false })),
    selectedInsuranceProductId: products.find(({ Id }) => forcedId && Number(Id) === forcedId)?.Id,
  };
}

function payTypesOf({ answer, entries, previous }: FormSource) {
  if (!answer.PayTypes) {
    return {
      orderTravelPayTypes: previous?.orderTravelPayTypes ?? [],
      orderTravelPayType: previous?.orderTravelPayType,
    };
  }
  const limits = entries.map(({ bookInfo }) => bookInfo?.flightPolicy?.OrderTravelPays);
  const orderTravelPayTypes = offeredPayTypes(answer.PayTypes, limits);
  return { orderTravelPayTypes, orderTravelPayType: getDefaultPayType(orderTravelPayTypes, answer.Tmc.FlightPayType) };
}

/** The notices of each block's airline, and then the common ones. */
export function ticketNotices(blocks: readonly Block[]): TicketNotice[] {
  const rules = blocks.map(({ segment }) => segment?.FlightRule);
  const records = [
    ...rules.flatMap((rule) => Object.values(rule?.AirlineRules ?? {}).flat()),
    ...(rules.at(0)?.CommonRules ?? []),
  ];
  return records.flatMap((record) => Object.entries(record ?? {})).map(([key, src]) => ({ key, src }));
}
