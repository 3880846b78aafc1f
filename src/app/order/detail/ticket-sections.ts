import { exactTimeText } from '@app/shared/calendar/date-texts';
import { OrderInsuranceEntity, OrderTicketEntity } from '../models/order.models';
import { markShownTickets, shownTickets } from '../order-rules';
import { getOriginalTickets } from './detail-rules';
import { DetailSlide, Fold, Prose, Row, Section } from './detail.models';
import { DetailTexts } from './detail.texts';
import { Rows, piece, row, rowIfSet, section } from './rows';

export const ticketStatusRow = (
  texts: DetailTexts & { ticketStatus: string },
  ticket: OrderTicketEntity,
  isInsured: boolean,
) => row(texts.ticketStatus, ticket.StatusName, isInsured && piece(texts.insured, 'danger'));

export function policyRow(
  texts: DetailTexts,
  { Explain }: OrderTicketEntity,
  look: Omit<Prose, 'text'>,
  isWide = true,
): Row | undefined {
  // The server sends line breaks as a backslash and an "n".
  return Explain ? { label: texts.policy, prose: { text: Explain.replaceAll('\\n', ''), ...look }, isWide } : undefined;
}

/** The card of an insurance: its trip and state, and then the page's own `rows`. */
export function insuranceSection(
  texts: DetailTexts,
  insurance: OrderInsuranceEntity,
  trip: string,
  rows: Rows,
): Section {
  return section(insurance.StatusName && texts.insuranceTitle, [
    row(texts.trip, trip),
    row(texts.insuranceNumber, insurance.Id),
    rowIfSet(texts.policyStatus, insurance.StatusName),
    ...rows,
  ]);
}

export const noticeRow = ({ Detail }: OrderInsuranceEntity, label?: string) =>
  !!Detail && { label, prose: { text: Detail }, isWide: true };

export function insuranceTerms(
  texts: DetailTexts,
  insurance: OrderInsuranceEntity,
  validityText = exactTimeText,
): Rows {
  return [
    rowIfSet(texts.bookedAt, exactTimeText(insurance.BookTime)),
    rowIfSet(texts.validFrom, validityText(insurance.EffectiveDate)),
    rowIfSet(texts.validUntil, validityText(insurance.ExpireDate)),
    rowIfSet(texts.insuranceType, insurance.Name),
    rowIfSet(texts.policyNumber, insurance.PolicyNo),
    rowIfSet(texts.supplierNumber, insurance.Number),
    rowIfSet(texts.count, insurance.Count),
    rowIfSet(texts.premium, insurance.Premium),
    rowIfSet(texts.coverage, insurance.InsuredAmount),
  ];
}

/** A slide for each ticket that is neither void nor replaced, with its replaced tickets collapsed below it. */
export function ticketSlides<Ticket extends OrderTicketEntity>(
  tickets: Ticket[],
  slideOf: (ticket: Ticket) => Pick<DetailSlide, 'label' | 'sections'>,
  foldOf: (replaced: Ticket, depth: number) => Fold,
): DetailSlide[] {
  return shownTickets(markShownTickets(tickets)).map((ticket) => {
    const replaced = getOriginalTickets(ticket, tickets);
    return {
      ...slideOf(ticket),
      ticketId: ticket.Id,
      replacedIds: replaced.map(({ Id }) => Id),
      value: tickets.indexOf(ticket) + 1,
      folds: replaced.map(foldOf),
    };
  });
}
