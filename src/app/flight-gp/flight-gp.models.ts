import { PassengerBookInfo } from '@app/booking/passengers/passenger-list';
import { FlightExchangeInfo } from '@app/flight/models/flight-choice.models';
import { FlightCabinEntity, FlightSegmentEntity } from '@app/flight/models/flight.models';

/** The fare chosen for all passengers. It contains a passenger only in a ticket change: the ticket's holder. */
export interface FlightGpPassengerBookInfo extends PassengerBookInfo {
  /** The number of the leg. */
  Seg?: number;
  Cabin?: FlightCabinEntity;
  flightSegment?: FlightSegmentEntity;
  exchangeInfo?: FlightExchangeInfo;
}
