import train from '@icons/train.svg';
import { countOf, variablesOf } from '@app/core/models/base.models';
import { dateText, exactTimeText } from '@app/shared/calendar/date-texts';
import { inBrackets, present } from '@app/shared/optional-parts';
import {
  getExpenseType,
  getInsuranceAmount,
  getPassengerCostOrgInfo,
  getTicketOrderInsurances,
  insuredTrip,
  isOriginalTicket,
  travellerOf,
} from '../../detail/detail-rules';
import { DetailSlide, Fold, Pane, Section, ShownOrder } from '../../detail/detail.models';
import { Rows, joined, linesRow, piece, row, rowIfSet, section } from '../../detail/rows';
import {
  approvalSection,
  contactsSection,
  costRows,
  nameRow,
  orderPane,
  orderRows,
  orderSlide,
  payableRow,
  reachRows,
} from '../../detail/sections';
import { ticketSign } from '../../detail/signs';
import {
  insuranceSection,
  insuranceTerms,
  noticeRow,
  policyRow,
  ticketSlides,
  ticketStatusRow,
} from '../../detail/ticket-sections';
import {
  OrderEntity,
  OrderInsuranceEntity,
  OrderTrainTicketEntity as Ticket,
  OrderTrainTripEntity as Trip,
} from '../../models/order.models';
import { isGivenUp, isPastTicket, passengerOf } from '../../order-rules';
import { TrainDetailTexts as Texts, trainDfTexts } from './train-detail.texts';

const TICKET_NUMBER_LENGTH = 10;
const TAB_RESTS_AT = 2 / 3;

const tripsOf = (ticket: Ticket) => ticket.OrderTrainTrips ?? [];

function insuredTripText(order: OrderEntity, insurance: OrderInsuranceEntity, timeText: typeof dateText): string {
  const trip = insuredTrip(insurance, order.OrderTrainTickets, tripsOf);
  return `${timeText(trip?.StartTime)} ${joined(' --- ', trip?.FromStationName, trip?.ToStationName)}`;
}

function orderSection(shown: ShownOrder, texts: Texts, amount?: number, insurance?: number): Section {
  const { number, status, payment, madeAt, serviceFees, paid, outNumbers } = orderRows(shown, texts);
  const payable = payableRow(texts, { kind: 'trainPrices' }, amount, insurance);
  return section(texts.orderTitle, [number, status, payment, madeAt, payable, ...serviceFees, paid, outNumbers]);
}

function travellerSection(
  order: OrderEntity,
  ticket: Ticket,
  texts: Texts,
  document: 'CredentialsNumber' | 'HideCredentialsNumber',
): Section | undefined {
  const passenger = passengerOf(order, ticket.Passenger);
  if (!passenger) return undefined;
  return section(texts.travellerTitle, [
    nameRow(texts, passenger),
    row(texts.document, passenger[document]),
    row(texts.expenseType, getExpenseType(order, ticket)),
    ...reachRows(texts, passenger),
    ...costRows(texts, getPassengerCostOrgInfo(order, ticket)),
  ]);
}

interface TripLook {
  /** Shown after the seat. */
  seatNote?: string;
  ticketNumber?: Rows[number];
  hasStationCodes?: boolean;
}

function tripRows(
  ticket: Ticket,
  trip: Trip,
  texts: Texts,
  { seatNote, ticketNumber, hasStationCodes }: TripLook,
): Rows {
  const { IsAccessByIdCard, TicketEntrance } = variablesOf(ticket);
  const look = isGivenUp(ticket) ? undefined : 'strong';
  const timeRow = (label: string, time?: string, station = '', code?: string) =>
    linesRow(label, present(exactTimeText(time), hasStationCodes && station + inBrackets(code)));
  return [
    row(texts.train, trip.TrainCode),
    ticket.Detail &&
      row(
        texts.seat,
        piece(ticket.Detail, look),
        piece(seatNote, 'apart'),
        !!IsAccessByIdCard && piece(texts.idCard, 'id-card'),
      ),
    rowIfSet(texts.gate, TicketEntrance, look),
    ticketNumber,
    row(texts.from, trip.FromStationName),
    row(texts.to, trip.ToStationName),
    timeRow(texts.departure, trip.StartTime, trip.FromStationName, trip.FromStationCode),
    timeRow(texts.arrival, trip.ArrivalTime, trip.ToStationName, trip.ToStationCode),
  ];
}

const ticketRows = (ticket: Ticket, texts: Texts, isInsured: boolean, look: TripLook = {}): Rows => [
  ticketStatusRow(texts, ticket, isInsured),
  ...tripsOf(ticket).flatMap((trip) => tripRows(ticket, trip, texts, look)),
  policyRow(texts, ticket, { isWhole: true }),
];

function listedInsurances(order: OrderEntity, ticket: Ticket): Section[] {
  const keys = String(variablesOf(ticket).insuranceKeys ?? '').split(',');
  const validityText = (time?: string) => (time?.startsWith('1970') ? '' : exactTimeText(time));
  return (order.OrderInsurances ?? [])
    .filter(({ Key }) => Key && keys.includes(String(Key)))
    .map((insurance) =>
      insuranceSection(trainDfTexts, insurance, insuredTripText(order, insurance, exactTimeText), [
        ...insuranceTerms(trainDfTexts, insurance, validityText),
        noticeRow(insurance),
      ]),
    );
}

/** The default style: a pane for every ticket, with that ticket's own amount. */
export function trainPanes(shown: ShownOrder): Pane[] {
  const [{ order }, texts] = [shown, trainDfTexts];
  const tickets = order.OrderTrainTickets ?? [];
  const approvals = approvalSection(shown, texts);
  if (!tickets.length) return [orderPane(order, orderSection(shown, texts), approvals)];
  return tickets.map((ticket) => {
    const { ticketAmount, insuranceAmount } = variablesOf(ticket);
    const ticketNumber = row(texts.ticketNumber, String(ticket.TicketNo ?? '').slice(0, TICKET_NUMBER_LENGTH));
    const rows = ticketRows(ticket, texts, countOf(insuranceAmount) > 0, {
      seatNote: ticket.SeatTypeName,
      ticketNumber,
    });
    const name = travellerOf(order, ticket)?.Name;
    return {
      ticketId: ticket.Id,
      tab: {
        label: joined('', isOriginalTicket(ticket, tickets) ? texts.original : '', ticket.Id),
        restsAt: TAB_RESTS_AT,
      },
      status: [piece(name && `(${name}) `, 'name'), piece(ticket.StatusName)],
      sign: ticketSign(ticket),
      isPast: isGivenUp(ticket),
      isReplaced: isPastTicket(ticket),
      sections: present<Section>(
        { ...section(texts.ticketTitle, rows), icon: train },
        ...listedInsurances(order, ticket),
        travellerSection(order, ticket, texts, 'HideCredentialsNumber'),
        contactsSection(order, texts),
        orderSection(shown, texts, ticketAmount, insuranceAmount),
        approvals,
      ),
    };
  });
}

function ticketSections(order: OrderEntity, ticket: Ticket, texts: Texts, isReplaced = false): Section[] {
  const insurances = getTicketOrderInsurances(order, ticket);
  const look = isReplaced ? { seatNote: variablesOf(ticket).SeatLocation, hasStationCodes: true } : {};
  return [
    section(isReplaced ? undefined : texts.ticketTitle, ticketRows(ticket, texts, insurances.length > 0, look)),
    ...insurances.map((insurance) =>
      insuranceSection(texts, insurance, isReplaced ? '' : insuredTripText(order, insurance, dateText), [
        ...insuranceTerms(texts, insurance),
        noticeRow(insurance, texts.notice),
      ]),
    ),
  ];
}

export function trainSlides(shown: ShownOrder, texts: Texts): DetailSlide[] {
  const { order } = shown;
  const tickets = order.OrderTrainTickets ?? [];
  const insurance = getInsuranceAmount(order, tickets.flatMap(tripsOf));
  const slideOf = (ticket: Ticket) => ({
    label: String(ticket.Id),
    sections: present(
      travellerSection(order, ticket, texts, 'CredentialsNumber'),
      contactsSection(order, texts),
      ...ticketSections(order, ticket, texts),
    ),
  });
  const foldOf = (ticket: Ticket, depth: number): Fold => ({
    label: joined(depth ? ' ' : '', texts.original, ticket.Id),
    sections: ticketSections(order, ticket, texts, true),
  });
  return [
    orderSlide(orderSection(shown, texts, order.TotalAmount, insurance), approvalSection(shown, texts)),
    ...ticketSlides(tickets, slideOf, foldOf),
  ];
}
