import { FlightExchangeInfo } from '@app/flight/models/flight-choice.models';
import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

export interface FlightGpPassengerBookInfo extends PassengerBookInfo {
  exchangeInfo?: FlightExchangeInfo;
}
