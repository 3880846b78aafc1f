import { domesticTimeStamp, getDate } from '@app/core/app-helper/dates';
import { variablesOf } from '@app/core/models/base.models';
import { clockText, dateText, dateTimeText, nightsBetween } from '@app/shared/calendar/date-texts';
import { weekDayName } from '@app/shared/calendar/days';
import { inBrackets, present, yuan } from '@app/shared/optional-parts';
import { HotelPaymentType, OrderStatusType, OrderTrainTicketStatusType } from '../../models/order-status.models';
import { OrderEntity, OrderHotelEntity, OrderTrainTicketEntity } from '../../models/order.models';
import { canPay, isOneOf, passengerOf, shownTickets } from '../../order-rules';
import { FlightLeg, allPassengersOf, flightControls, flightLegsOf, payControls, trainControls } from './card-parts';
import { CardBlock, CardRow, CardSection } from './order-card.models';
import { OrderCardTexts } from './order-card.texts';

/** A train ticket can be changed or refunded until this long before departure. */
const LEAST_NOTICE = 30 * 60_000;

const widelyBracketed = (text?: string) => (text ? `（${text}）` : '');
const spaced = (...words: (string | undefined)[]) => present(...words).join(' ');
const way = (from?: string, to?: string) => `${from ?? ''}---${to ?? ''}`;

/** The flights, trains and stays of an order as the base and the English style show them. */
export function baseBlocks(order: OrderEntity, texts: OrderCardTexts): CardBlock[] {
  const status = texts.ticketStatus(order.StatusName ?? '');
  const insured = order.OrderInsurances?.length ? texts.insured : '';
  const ticketBlock = (statusNote: string, sections: CardSection[]) => {
    const payable = payableRow(order, texts, insured + statusNote);
    return block(order, texts, [{ rows: [payable] }, ...sections]);
  };
  const flights = flightLegsOf(order).map((leg) => flightSection(leg, texts));
  const trains = shownTickets(order.OrderTrainTickets).map((ticket) => trainSection(order, ticket, texts));
  const blocks = present<CardBlock>(
    order.OrderFlightTickets?.length && ticketBlock(inBrackets(status), flights),
    order.OrderTrainTickets?.length && ticketBlock(widelyBracketed(status), trains),
    ...(order.OrderHotels ?? []).map((stay) => block(order, texts, [staySection(order, stay, texts)])),
  );
  if (blocks.length || order.OrderCars?.length) return blocks;
  // An order that came without its tickets, stays and rides.
  const passengers: CardRow = { label: texts.passenger, text: allPassengersOf(order), look: 'name' };
  return [ticketBlock(widelyBracketed(status), [{ rows: [passengers] }])];
}

export function baseCarBlocks(order: OrderEntity, texts: OrderCardTexts): CardBlock[] {
  return (order.OrderCars ?? []).map((ride) => {
    const rows: CardRow[] = [
      { label: texts.amount, text: yuan(order.TotalAmount), look: 'due', note: inBrackets(order.StatusName) },
      {
        label: texts.passenger,
        text: passengerOf(order, ride.Passenger)?.Name,
        look: 'name',
        note: ride.StatusName && `(${ride.StatusName}）`,
      },
      { label: texts.trip, text: ride.ActualFromAddress, secondLine: ride.ActualToAddress },
    ];
    return block(order, texts, [{ rows }]);
  });
}

function block(order: OrderEntity, texts: OrderCardTexts, sections: CardSection[]): CardBlock {
  return { label: texts.number, orderId: order.Id, aside: dateTimeText(order.InsertTime), sections };
}

function payableRow(order: OrderEntity, texts: OrderCardTexts, note: string, isPayable?: boolean): CardRow {
  const controls = payControls(order, texts, isPayable);
  return { label: texts.payable, text: yuan(order.TotalAmount), look: 'due', note, controls };
}

function flightSection(leg: FlightLeg, texts: OrderCardTexts): CardSection {
  const { ticket, trip, hasPassengerRow } = leg;
  const date = dateText(trip.TakeoffTime);
  const weekDay = inBrackets(weekDayName(getDate(date).getDay()));
  return {
    rows: present<CardRow>(
      hasPassengerRow && {
        label: texts.passenger,
        text: leg.passengerName,
        look: 'name',
        note: inBrackets(ticket.StatusName),
        controls: flightControls(leg, texts),
      },
      {
        label: hasPassengerRow ? texts.trip : '',
        text: spaced(date + weekDay, clockText(trip.TakeoffTime), trip.FlightNumber),
        secondLine: way(trip.FromCityName, trip.ToCityName),
      },
    ),
  };
}

function trainSection(order: OrderEntity, ticket: OrderTrainTicketEntity, texts: OrderCardTexts): CardSection {
  const passenger = passengerOf(order, ticket.Passenger);
  const passengerRow: CardRow = {
    label: texts.passenger,
    ...(passenger && {
      text: passenger.Name,
      look: 'name',
      note: inBrackets(ticket.StatusName),
      controls: trainControls(ticket, texts, { canGiveBack: canGiveBack(ticket) }),
    }),
  };
  const tripRows = (ticket.OrderTrainTrips ?? []).map<CardRow>((trip, index) => ({
    label: index === 0 ? texts.trip : '',
    text: spaced(dateTimeText(trip.StartTime), ...new Set([trip.TrainNo, trip.TrainCode])),
    secondLine: way(trip.FromStationName, trip.ToStationName),
  }));
  return { rows: present<CardRow>(order.OrderPassengers?.length && passengerRow, ...tripRows) };
}

function canGiveBack({ Status, OrderTrainTrips }: OrderTrainTicketEntity): boolean {
  const isIssued = isOneOf(Status, OrderTrainTicketStatusType.Issued, OrderTrainTicketStatusType.Exchanged);
  return isIssued && !!OrderTrainTrips?.some((trip) => domesticTimeStamp(trip.StartTime) - Date.now() >= LEAST_NOTICE);
}

function staySection(order: OrderEntity, stay: OrderHotelEntity, texts: OrderCardTexts): CardSection {
  const paymentKinds: Record<number, string | undefined> = {
    [HotelPaymentType.Prepay]: texts.prepay,
    [HotelPaymentType.SelfPay]: texts.payAtHotel,
  };
  const status = widelyBracketed(texts.stayStatus(order.StatusName ?? ''));
  // If a room is paid at the hotel, the order's amounts always look unpaid. Only the server's `isPay` tells whether a fee is due.
  const isDueHere = !isOneOf(stay.PaymentType, HotelPaymentType.SelfPay) || variablesOf(order).isPay;
  const isPayable = isOneOf(order.Status, OrderStatusType.WaitPay) || (!!isDueHere && canPay(order));
  const passenger = passengerOf(order, stay.Passenger);
  const nights = nightsBetween(stay.BeginDate, stay.EndDate);
  return {
    rows: present<CardRow>(
      payableRow(order, texts, (paymentKinds[Number(stay.PaymentType)] ?? '') + status, isPayable),
      order.OrderPassengers?.length && {
        label: texts.passenger,
        text: passenger?.Name,
        look: 'name',
        note: passenger && widelyBracketed(stay.StatusName),
      },
      {
        label: texts.trip,
        text: stay.HotelName,
        secondLine: dateText(stay.BeginDate) + (nights === undefined ? '' : `\u00a0${nights}${texts.nights}`),
      },
      stay.ConfirmNumber && { label: texts.confirmNumber, text: stay.ConfirmNumber },
    ),
  };
}
