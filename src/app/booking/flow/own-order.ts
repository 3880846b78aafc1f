import { OrderEntity } from '@app/order/models/order.models';
import { dateText } from '@app/shared/calendar/date-texts';
import { BookingBlock } from '../form/form.models';
import { Booking } from './booking.models';

/** Names a flight, a train or a stay, such as "G1 2030-03-12". */
export const tripOf = (name?: string | number, ...times: (string | undefined)[]) =>
  [name, ...times.map(dateText)].join(' ');

export const travellerOf = ({ vmCredential, modal }: BookingBlock) => [
  vmCredential.Number,
  vmCredential.Name,
  modal.passenger?.Name,
];

export function tripsOf({ OrderFlightTickets, OrderTrainTickets, OrderHotels }: OrderEntity): string[] {
  const flights = OrderFlightTickets?.flatMap((ticket) => ticket.OrderFlightTrips ?? []) ?? [];
  const trains = OrderTrainTickets?.flatMap((ticket) => ticket.OrderTrainTrips ?? []) ?? [];
  return [
    ...flights.map(({ FlightNumber, TakeoffTime }) => tripOf(FlightNumber, TakeoffTime)),
    ...trains.map(({ TrainCode, StartTime }) => tripOf(TrainCode, StartTime)),
    ...(OrderHotels ?? []).map(({ HotelName, BeginDate, EndDate }) => tripOf(HotelName, BeginDate, EndDate)),
  ];
}

/** Compares the travellers, too: a secretary may book the same trip for several colleagues. */
export function isOrderOf({ trips, travellers }: Pick<Booking, 'trips' | 'travellers'>, order: OrderEntity): boolean {
  const booked = tripsOf(order);
  const listed = order.OrderPassengers?.flatMap(({ Name, CredentialsNumber }) => [Name, CredentialsNumber]);
  return (
    trips.every((trip) => booked.includes(trip)) &&
    travellers.every((names) => names.some((name) => name && listed?.includes(name)))
  );
}
