import { tidyNames } from '@app/tmc/member/credential-rules';
import { PassengerDto } from '@app/tmc/models/booking.models';
import { OrderTravelType } from '@app/tmc/models/order.models';
import { credentialOf } from '../passengers/documents';
import { PassengerBookInfo } from '../passengers/passenger-list';
import { approvalIdOf } from './approver';
import { effectiveCostCenter, effectiveOrganization } from './cost-allocation';
import { BookingBlock, BookingForm } from './form.models';
import { getGroupedCombindInfo } from './grouping';
import { outNumbersOncePerPassenger } from './out-numbers';

/** A passenger of the initialise request, without his offer. The answer lists fees and insurances by `ClientId`. */
export function passengerToInitialize(entry: PassengerBookInfo): PassengerDto {
  return { ClientId: entry.id, Credentials: credentialOf(entry), Policy: entry.passenger?.Policy };
}

/**
 * The passengers of the Book request, one for each block. Only the first one of an account has the out-numbers.
 * Fields of `offerOf` replace the usual ones.
 */
export function passengersToBook<Block extends BookingBlock, Offer extends object>(
  form: BookingForm<Block>,
  offerOf: (block: Block, index: number) => Offer,
): (PassengerDto & Offer)[] {
  const blocks = getGroupedCombindInfo(form.vmCombindInfos).flat();
  const outNumbers = outNumbersOncePerPassenger(blocks.map(({ account }) => account.tmcOutNumberInfos));
  return blocks.map((block, index) => ({
    ...passengerOf(block, form),
    OutNumbers: outNumbers[index],
    ...offerOf(block, index),
  }));
}

function passengerOf(block: BookingBlock, { style, tmc, orderTravelPayType }: BookingForm): PassengerDto {
  const { account, vmCredential, renamed } = block;
  const staffAccount = block.credentialStaff?.Account;
  const hasStaffAccount = staffAccount?.Id && String(staffAccount.Id) !== '0';
  const Credentials = { ...vmCredential, Account: hasStaffAccount ? staffAccount : vmCredential.Account };
  if (renamed === vmCredential) tidyNames(Credentials);
  return {
    ClientId: account.id,
    ApprovalId: approvalIdOf(account.appovalStaff, block.isAllowSelectApprove && !account.isSkipApprove),
    MessageLang: account.notifyLanguage,
    CardName: '',
    CardNumber: '',
    TicketNum: '',
    Credentials,
    IllegalPolicy: block.brokenRules,
    Mobile: mobilesOf(block),
    Email: joinChosen(block.credentialStaffEmails, 'email', block.credentialStaffOtherEmail),
    ExpenseType: block.expenseType,
    IllegalReason: style.reasonOf(block, tmc),
    ...effectiveCostCenter(block),
    ...effectiveOrganization(block),
    TravelType: OrderTravelType.Business,
    TravelPayType: orderTravelPayType,
    IsSkipApprove: account.isSkipApprove,
    Policy: block.modal.passenger?.Policy,
  };
}

export const mobilesOf = (block: BookingBlock) =>
  joinChosen(block.credentialStaffMobiles, 'mobile', block.credentialStaffOtherMobile);

function joinChosen<Key extends string>(ways: (Record<Key, string> & { checked: boolean })[], key: Key, typed = '') {
  const ticked = ways.filter(({ checked }) => checked).map((way) => way[key]);
  return [...ticked, typed.trim()].filter(Boolean).join(',');
}
