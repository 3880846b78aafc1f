import { variablesOf } from '@app/core/models/base.models';
import { dateText, dateTimeText, nightsBetween } from '@app/shared/calendar/date-texts';
import { present, yuan } from '@app/shared/optional-parts';
import { OrderFlightTicketType, OrderStatusType } from '../../models/order-status.models';
import { OrderEntity, OrderHotelEntity, OrderTicketEntity, OrderTrainTicketEntity } from '../../models/order.models';
import { isOneOf, passengerOf, shownTickets } from '../../order-rules';
import {
  FlightLeg,
  allPassengersOf,
  control,
  flightControls,
  flightLegsOf,
  payControls,
  trainControls,
} from './card-parts';
import { CardBlock, CardControl, CardRow, CardSection, StayActionKind } from './order-card.models';
import { orderCardTexts } from './order-card.texts';

const texts = orderCardTexts.chinese;

const STATE_CLASSES: Record<number, string | undefined> = {
  [OrderStatusType.Cancel]: 'is-closed',
  [OrderStatusType.Finish]: 'is-done',
  [OrderStatusType.WaitPay]: 'is-open',
};

/** The server identifies a stay's action by the text of its button. */
const STAY_ACTIONS = new Map<string, StayActionKind>([
  ['取消订单', 'cancelStay'],
  ['短信验证码校验', 'verifySMSCode'],
  ['获取短信验证码', 'getVerifySMSCode'],
]);

/** The flights, trains and stays of an order as the default style shows them. */
export function dfBlocks(order: OrderEntity): CardBlock[] {
  const flights = flightLegsOf(order).map((leg) => flightSection(order, leg));
  const trains = shownTickets(order.OrderTrainTickets).flatMap((ticket) => trainSections(order, ticket));
  const tag = Number(variablesOf(order).SelfPayAmount) > 0 ? '随心住' : undefined;
  const blocks = present<CardBlock>(
    order.OrderFlightTickets?.length && block(order, '编号', flights),
    order.OrderTrainTickets?.length && block(order, '订单编号', trains),
    ...(order.OrderHotels ?? []).map((stay) => ({ ...block(order, '订单编号', [staySection(order, stay)]), tag })),
  );
  return blocks.length || order.OrderCars?.length ? blocks : [block(order, '订单编号', [bareSection(order)])];
}

export function dfCarBlocks(order: OrderEntity): CardBlock[] {
  return (order.OrderCars ?? []).map((ride) => ({
    label: '订单编号',
    orderId: order.Id,
    sections: [
      {
        title: { icon: 'car', ends: [ride.ActualFromAddress ?? '', ride.ActualToAddress ?? ''] },
        rows: [
          { label: '用车时间', text: dateTimeText(order.InsertTime) },
          passengerRow(passengerOf(order, ride.Passenger)?.Name),
          { label: '金额', text: yuan(order.TotalAmount), look: 'due' },
        ],
      },
    ],
  }));
}

function block(order: OrderEntity, label: string, sections: CardSection[]): CardBlock {
  const asideClass = `ui-state ${STATE_CLASSES[Number(order.Status)] ?? 'is-wait'}`;
  return { label, orderId: order.Id, aside: order.StatusName, asideClass, sections };
}

/** For an order that came without its tickets, stays and rides. */
const bareSection = (order: OrderEntity): CardSection => ({
  rows: present<CardRow>(
    passengerRow(allPassengersOf(order)),
    amountRow(order.TotalAmount),
    controlRow(payControls(order, texts)),
  ),
});

function flightSection(order: OrderEntity, leg: FlightLeg): CardSection {
  const { ticket, trip } = leg;
  return {
    title: {
      icon: 'airplane',
      code: trip.FlightNumber,
      text: way(trip.FromCityName, trip.ToCityName),
      badge: isOneOf(ticket.TicketType, OrderFlightTicketType.GP) ? 'GP' : undefined,
    },
    rows: present<CardRow>(
      { label: '起飞时间', text: dateTimeText(trip.TakeoffTime) },
      leg.hasPassengerRow && passengerRow(leg.passengerName),
      amountRow(variablesOf(ticket).ticketAmount, ticket),
      controlRow([...payControls(order, texts), ...flightControls(leg, texts)]),
    ),
  };
}

/** Passenger, amount and buttons stand once, under the ticket's last train. */
function trainSections(order: OrderEntity, ticket: OrderTrainTicketEntity): CardSection[] {
  const sections = (ticket.OrderTrainTrips ?? []).map<CardSection>((trip) => ({
    title: { icon: 'train', code: trip.TrainCode, text: way(trip.FromStationName, trip.ToStationName) },
    rows: [{ label: '发车时间', text: dateTimeText(trip.StartTime) }],
  }));
  const last = sections.pop();
  // Cancelling always applies to the whole order, so there is only one button for it.
  const canCancel = ticket === order.OrderTrainTickets?.at(-1);
  const rows = present<CardRow>(
    ...(last?.rows ?? []),
    passengerRow(passengerOf(order, ticket.Passenger)?.Name),
    amountRow(order.TotalAmount, ticket),
    controlRow([...payControls(order, texts), ...trainControls(ticket, texts, { canCancel })]),
  );
  return [...sections, { ...last, rows }];
}

function staySection(order: OrderEntity, stay: OrderHotelEntity): CardSection {
  const nights = nightsBetween(stay.BeginDate, stay.EndDate);
  const { SMSCodeVerifyResultDesc } = variablesOf(stay);
  const isPayable =
    !isOneOf(order.Status, OrderStatusType.WaitHandle) &&
    (isOneOf(order.Status, OrderStatusType.WaitPay) || variablesOf(order).isPay);
  return {
    title: { icon: 'bed', text: stay.HotelName },
    rows: present<CardRow>(
      {
        label: '入住时间',
        text: `${dateText(stay.BeginDate)}至${dateText(stay.EndDate)}`,
        note: nights === undefined ? '' : ` ${nights}${texts.nights}`,
      },
      order.OrderPassengers?.length && passengerRow(passengerOf(order, stay.Passenger)?.Name),
      amountRow(order.TotalAmount),
      controlRow([...payControls(order, texts, isPayable), ...stayControls(stay)]),
      SMSCodeVerifyResultDesc && { text: SMSCodeVerifyResultDesc, look: 'alarm' },
      stay.ConfirmNumber && { label: texts.confirmNumber, text: stay.ConfirmNumber },
    ),
  };
}

function stayControls(stay: OrderHotelEntity): CardControl[] {
  const { isBtn, btnValue = '' } = variablesOf(stay);
  if (isBtn === '0') return present(btnValue && control(`${btnValue}...`, 'alarm'));
  const kind = STAY_ACTIONS.get(btnValue);
  return present(Number(isBtn) === 1 && kind && control(btnValue, 'outlined', { kind, stay }));
}

function amountRow(amount?: number, ticket?: OrderTicketEntity): CardRow {
  const insurance = Number(ticket && variablesOf(ticket).insuranceAmount);
  return { label: '应付金额', text: yuan(amount), look: 'amount', note: insurance > 0 ? `(含保险${insurance})` : '' };
}

const way = (from?: string, to?: string) => `${from ?? ''} — ${to ?? ''}`;
const passengerRow = (text?: string): CardRow => ({ label: '旅客姓名', text, look: 'name' });
const controlRow = (controls: CardControl[]) => controls.length > 0 && { controls };
