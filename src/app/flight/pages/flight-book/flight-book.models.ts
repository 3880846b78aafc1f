import { BookingBlock, BookingForm } from '@app/booking/form/form.models';
import { FlightPassengerBookInfo } from '../../models/flight-choice.models';
import { FlightCabinEntity, FlightSegmentEntity } from '../../models/flight.models';

/** One passenger on one flight: a block of the form. */
export interface FlightBookCombindInfo extends BookingBlock<FlightPassengerBookInfo> {
  segment?: FlightSegmentEntity;
  cabin?: FlightCabinEntity;
  /** The change rules are unfolded in the block. */
  openrules?: boolean;
}

export type FlightBookForm = BookingForm<FlightBookCombindInfo>;
