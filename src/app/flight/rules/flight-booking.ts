import { PolicyEntity } from '@app/tmc/models/staff.models';
import { FlightPassengerDto } from '../models/flight-booking.models';
import { FlightCabinEntity } from '../models/flight.models';

const NO_DESCRIPTIONS: PolicyEntity = {
  FlightDescription: null,
  TrainDescription: null,
  TrainSeatType: null,
  TrainSeatTypeName: null,
  TrainUpperSeatType: null,
  TrainUpperSeatTypeArray: null,
  TrainUpperSeatTypeName: null,
  HotelDescription: null,
  Setting: null,
};

const bareCabin = (cabin: FlightCabinEntity): FlightCabinEntity => ({ ...cabin, Variables: null });

/** A copy without what is only there to be shown. */
export function barePassenger(passenger: FlightPassengerDto): FlightPassengerDto {
  const { Policy, FlightCabin, FlightSegment } = passenger;
  return {
    ...passenger,
    Policy: Policy && { ...Policy, ...NO_DESCRIPTIONS },
    FlightCabin: FlightCabin && bareCabin(FlightCabin),
    FlightSegment: FlightSegment && { ...FlightSegment, Cabins: FlightSegment.Cabins?.map(bareCabin) },
  };
}
