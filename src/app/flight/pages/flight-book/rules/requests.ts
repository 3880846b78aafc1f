import { OrderEntity } from '@app/order/models/order.models';
import { approvalIdOf } from '@app/tmc/booking/approver';
import { effectiveCostCenter, effectiveOrganization } from '@app/tmc/booking/cost-allocation';
import { outNumbersOncePerPassenger } from '@app/tmc/booking/out-numbers';
import { OrderTravelType } from '@app/tmc/models/order.models';
import { FlightPassengerDto } from '../../../models/flight-booking.models';
import { FlightPassengerBookInfo } from '../../../models/flight-choice.models';
import { FlightBookCombindInfo as Block, FlightBookForm } from '../flight-book.models';
import { credentialOf } from './documents';
import { getGroupedCombindInfo } from './grouping';
import { chosenInsurance } from './prices';

/** A passenger of the initialise request, whose answer lists fees and insurances by `ClientId`. */
export function passengerToInitialize(entry: FlightPassengerBookInfo): FlightPassengerDto {
  return {
    ClientId: entry.id,
    FlightSegment: entry.bookInfo?.flightSegment,
    FlightCabin: entry.bookInfo?.flightPolicy?.Cabin,
    Credentials: credentialOf(entry),
    Policy: entry.passenger?.Policy,
  };
}

/** Only an account's first passenger carries the out-numbers, except on a self-booker's round trip. */
export function passengersToBook(form: FlightBookForm, isRoundTrip: boolean): FlightPassengerDto[] {
  const blocks = getGroupedCombindInfo(form.vmCombindInfos).flat();
  const outNumbers = outNumbersOncePerPassenger(blocks.map(({ account }) => account.tmcOutNumberInfos));
  const common = form.booker.isSelf && isRoundTrip ? outNumbers.find(Boolean) : undefined;
  return blocks.map((block, index) => ({ ...passengerOf(block, form), OutNumbers: common ?? outNumbers[index] }));
}

function passengerOf(block: Block, { style, tmc, orderTravelPayType }: FlightBookForm): FlightPassengerDto {
  const { account, vmCredential } = block;
  const staffAccount = block.credentialStaff?.Account;
  const hasStaffAccount = staffAccount?.Id && String(staffAccount.Id) !== '0';
  return {
    ClientId: account.id,
    ApprovalId: approvalIdOf(account.appovalStaff, block.isAllowSelectApprove && !account.isSkipApprove),
    MessageLang: account.notifyLanguage,
    CardName: '',
    CardNumber: '',
    TicketNum: '',
    Credentials: { ...vmCredential, Account: hasStaffAccount ? staffAccount : vmCredential.Account },
    IllegalPolicy: block.brokenRules,
    Mobile: mobilesOf(block),
    Email: joinChosen(block.credentialStaffEmails, 'email', block.credentialStaffOtherEmail),
    InsuranceProducts: null,
    ExpenseType: block.expenseType,
    IllegalReason: style.reasonOf(block, tmc),
    ...effectiveCostCenter(block),
    ...effectiveOrganization(block),
    TravelType: OrderTravelType.Business,
    TravelPayType: orderTravelPayType,
    IsSkipApprove: account.isSkipApprove,
    ...flightOf(block),
    Policy: block.modal.passenger?.Policy,
  };
}

/** Copies: passengers in the same cabin share its record, but not their insurance. */
function flightOf(block: Block): FlightPassengerDto {
  const { segment, cabin } = block;
  const code = cabin?.CabinCodes?.[segment?.Number ?? ''];
  const insurance = chosenInsurance(block);
  return {
    FlightSegment: { ...segment, CabinCode: segment?.CabinCode || code },
    FlightCabin: { ...cabin, Code: cabin?.Code || code, InsuranceProducts: insurance ? [insurance] : [] },
  };
}

export const mobilesOf = (block: Block) =>
  joinChosen(block.credentialStaffMobiles, 'mobile', block.credentialStaffOtherMobile);

function joinChosen<Key extends string>(ways: (Record<Key, string> & { checked: boolean })[], key: Key, typed = '') {
  const ticked = ways.filter(({ checked }) => checked).map((way) => way[key]);
  return [...ticked, typed.trim()].filter(Boolean).join(',');
}

/** The same flights are not enough: a secretary books them for one colleague after another. */
export function isOrderOf(blocks: readonly Block[], order: OrderEntity): boolean {
  const trips = order.OrderFlightTickets?.flatMap((ticket) => ticket.OrderFlightTrips ?? []) ?? [];
  const hasFlight = ({ segment }: Block) =>
    trips.some(
      ({ FlightNumber, TakeoffTime }) =>
        FlightNumber === segment?.Number && TakeoffTime?.slice(0, 10) === segment?.TakeoffTime?.slice(0, 10),
    );
  const hasPassenger = ({ vmCredential, modal }: Block) =>
    order.OrderPassengers?.some(
      ({ Name, CredentialsNumber }) =>
        CredentialsNumber === vmCredential.Number ||
        (Name && [vmCredential.Name, modal.passenger?.Name].includes(Name)),
    );
  return blocks.every((block) => hasFlight(block) && hasPassenger(block));
}
