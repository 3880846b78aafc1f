import { BookResult, InitialBookDto, PassengerDto } from '@app/tmc/models/booking.models';
import { FlightCabinEntity, FlightSegmentEntity } from './flight.models';

export interface FlightPassengerDto extends PassengerDto {
  FlightSegment?: FlightSegmentEntity;
  FlightCabin?: FlightCabinEntity;
}

type AlwaysThere = 'IllegalReasons' | 'Insurances' | 'ServiceFees' | 'ExpenseTypes' | 'Staffs' | 'Tmc' | 'TravelFrom';

export type FlightInitialBookDto<Insurance = unknown> = InitialBookDto<Insurance> &
  Required<Pick<InitialBookDto<Insurance>, AlwaysThere>>;

export interface FlightBookResult extends BookResult {
  Message?: string;
}
