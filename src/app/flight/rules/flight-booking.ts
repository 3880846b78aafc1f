import { barePolicy } from '@app/booking/form/bare-policy';
import { OrderEntity } from '@app/order/models/order.models';
import { FlightPassengerDto } from '../models/flight-booking.models';
import { FlightCabinEntity, FlightSegmentEntity } from '../models/flight.models';
import { dayOf } from './flight-times';

const bareCabin = (cabin: FlightCabinEntity): FlightCabinEntity => ({ ...cabin, Variables: null });

/** A copy without the fields that are only for display. */
export function barePassenger(passenger: FlightPassengerDto): FlightPassengerDto {
  const { Policy, FlightCabin, FlightSegment } = passenger;
  return {
    ...passenger,
    Policy: barePolicy(Policy),
    FlightCabin: FlightCabin && bareCabin(FlightCabin),
    FlightSegment: FlightSegment && { ...FlightSegment, Cabins: FlightSegment.Cabins?.map(bareCabin) },
  };
}

export function hasFlight(order: OrderEntity, flight?: FlightSegmentEntity): boolean {
  const trips = order.OrderFlightTickets?.flatMap((ticket) => ticket.OrderFlightTrips ?? []) ?? [];
  return trips.some(
    ({ FlightNumber, TakeoffTime }) =>
      FlightNumber === flight?.Number && dayOf(TakeoffTime) === dayOf(flight?.TakeoffTime),
  );
}
