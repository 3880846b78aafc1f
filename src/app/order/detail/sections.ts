import { GetVariable, countOf } from '@app/core/models/base.models';
import { dateTimeText } from '@app/shared/calendar/date-texts';
import { inBrackets, present, yuan } from '@app/shared/optional-parts';
import { TaskStatusType } from '../models/order-status.models';
import { OrderEntity, OrderPassengerEntity, OrderTravelEntity } from '../models/order.models';
import { countsFees } from '../order-rules';
import { getHotelServiceFee, getOrderNumbers, getOrderPayAmount } from './detail-rules';
import { DetailAction, DetailSlide, Pane, Row, Section, ShownOrder } from './detail.models';
import { DetailTexts } from './detail.texts';
import { Rows, joined, linesRow, piece, row, section } from './rows';
import { orderSign } from './signs';

const LONGEST_HOTEL_NAME = 10;
const DECISIONS = [TaskStatusType.Passed, TaskStatusType.Rejected];

/** The rows about the order as a whole, for each page to pick from and put in its own order. */
export function orderRows({ detail, order, tmc }: ShownOrder, texts: DetailTexts) {
  const outNumbers = getOrderNumbers(order).map((entry) => joined(':', entry.Name, entry.Number));
  return {
    number: row(texts.orderNumber, order.Id),
    status: row(texts.orderStatus, texts.statusText(order.StatusName ?? '')),
    payment: row(texts.payment, texts.paymentText(String(detail.TravelType ?? ''), String(detail.TravelPayType ?? ''))),
    madeAt: row(texts.madeAt, dateTimeText(order.InsertTime)),
    serviceFees: tmc?.IsShowServiceFee ? serviceFeeRows(order, texts) : [],
    paid: row(texts.paid, getOrderPayAmount(order, countsFees(order, tmc))),
    outNumbers: order.OrderNumbers && linesRow(texts.outNumbers, outNumbers),
  };
}

function serviceFeeRows(order: OrderEntity, texts: DetailTexts): Row[] {
  const stays = order.OrderHotels ?? [];
  return stays.map((stay) => {
    const name = (stays.length > 1 && stay.HotelName) || '';
    const shortName = name.length > LONGEST_HOTEL_NAME ? `${name.slice(0, LONGEST_HOTEL_NAME)}...` : name;
    return row(shortName + texts.serviceFee, getHotelServiceFee(order, stay));
  });
}

export function payableRow(texts: DetailTexts, action: DetailAction, amount?: number, insurance?: number): Row {
  const insured = countOf(insurance) !== 0 && piece(texts.insuredFor(countOf(insurance)), 'danger');
  return {
    ...row(texts.payable, piece(yuan(amount), 'due'), insured),
    button: { label: texts.payableHint, look: 'link', action },
  };
}

export function approvalSection(
  { detail: { Histories = [] } }: ShownOrder,
  texts: DetailTexts,
  { hasType = false, hasDecisionTime = false } = {},
): Section | undefined {
  const records = Histories.map((record): Rows => [
    hasType && row(texts.approvalType, GetVariable(record, 'TypeName')),
    row(texts.approver, piece(record.Account?.RealName, 'name'), inBrackets(record.StatusName)),
    row(texts.askedAt, dateTimeText(record.InsertTime)),
    row(texts.deadline, dateTimeText(record.ExpiredTime)),
    hasDecisionTime &&
      DECISIONS.includes(Number(record.Status)) &&
      row(texts.decidedAt, dateTimeText(record.UpdateTime)),
  ]);
  return records.length ? section(texts.approvalTitle, ...records) : undefined;
}

export function contactsSection(
  { OrderLinkmans }: OrderEntity,
  texts: DetailTexts,
  typeOf?: (position: number) => string,
): Section | undefined {
  const contacts = OrderLinkmans?.map(({ Name, Email, Mobile }, index): Rows => [
    typeOf && row(texts.contactType, typeOf(index + 1)),
    row(texts.contactName, piece(Name, 'name')),
    row(texts.contactEmail, Email),
    row(texts.contactMobile, Mobile),
  ]);
  return contacts && section(texts.contactsTitle, ...contacts);
}

export const nameRow = (texts: DetailTexts, { Name, PassengerTypeName }: OrderPassengerEntity, hasType = true) =>
  row(texts.name, piece(Name, 'name'), hasType && inBrackets(PassengerTypeName));

export const reachRows = (texts: DetailTexts, { Mobile, Email }: OrderPassengerEntity) => [
  row(texts.mobile, Mobile),
  row(texts.email, Email),
];

/** The rows `between` come after the cost centre and department, and before the broken policy rules. */
export function costRows(texts: DetailTexts, cost: OrderTravelEntity | undefined, ...between: Rows): Rows {
  if (!cost) return [];
  return [
    row(texts.costCenter, joined('-', cost.CostCenterCode, cost.CostCenterName)),
    row(texts.organization, joined('-', cost.OrganizationCode, cost.OrganizationName)),
    ...between,
    row(texts.breach, cost.IllegalPolicy),
    row(texts.breachReason, cost.IllegalReason),
  ];
}

export const orderSlide = (...sections: (Section | undefined)[]): DetailSlide => ({
  label: '订单信息',
  value: 0,
  sections: present(...sections),
});

/** A pane without a tab, under the order's own status. */
export const orderPane = (order: OrderEntity, ...sections: (Section | undefined)[]): Pane => ({
  status: [piece(order.StatusName)],
  sign: orderSign(order),
  sections: present(...sections),
});
