import { BookResult, InitialBookDto, PassengerDto } from '@app/tmc/models/booking.models';
import { Figure, FlightCabinEntity, FlightSegmentEntity } from './flight.models';

export interface InsuranceProductEntity {
  Id?: Figure;
  Name?: string;
  Price?: Figure;
  Detail?: string;
  DetailUrl?: string;
}

export interface FlightPassengerDto extends PassengerDto {
  FlightSegment?: FlightSegmentEntity;
  FlightCabin?: FlightCabinEntity & { InsuranceProducts?: InsuranceProductEntity[] };
  /** The chosen insurance travels inside the cabin instead. */
  InsuranceProducts?: null;
}

type AlwaysThere = 'IllegalReasons' | 'Insurances' | 'ServiceFees' | 'ExpenseTypes' | 'Staffs' | 'Tmc' | 'TravelFrom';

export type FlightInitialBookDto<Insurance = unknown> = InitialBookDto<Insurance> &
  Required<Pick<InitialBookDto<Insurance>, AlwaysThere>>;

export interface FlightBookResult extends BookResult {
  Message?: string;
}
