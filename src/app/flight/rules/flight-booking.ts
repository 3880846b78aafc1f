import { InitialBookDto } from '@app/tmc/models/booking.models';
import { PolicyEntity } from '@app/tmc/models/staff.models';
import { FlightInitialBookDto, FlightPassengerDto } from '../models/flight-booking.models';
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

export function withBookingDefaults<Insurance>(answer: InitialBookDto<Insurance>): FlightInitialBookDto<Insurance> {
  return {
    ...answer,
    IllegalReasons: answer.IllegalReasons ?? [],
    Insurances: answer.Insurances ?? {},
    ServiceFees: answer.ServiceFees ?? {},
    ExpenseTypes: (answer.ExpenseTypes ?? []).filter(({ Tag }) => !Tag || Tag.toLowerCase() === 'flight'),
    Staffs: (answer.Staffs ?? []).map((staff) => ({ ...staff, CredentialStaff: { ...staff } })),
    Tmc: answer.Tmc ?? {},
    TravelFrom: answer.TravelFrom ?? {},
  };
}
