import { barePolicy } from '@app/booking/form/bare-policy';
import { FlightPassengerDto } from '../models/flight-booking.models';
import { FlightCabinEntity } from '../models/flight.models';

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
