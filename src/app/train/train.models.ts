import { TripType } from '@app/shared/calendar/calendar.models';
import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

export interface SearchTrainModel {
  tripType: TripType;
  isRoundTrip?: boolean;
  /** The stations may not be changed. */
  isLocked?: boolean;
  /** The booking changes an issued ticket. */
  isExchange?: boolean;
  /** The change is to another destination. */
  IsRangeExchange?: boolean;
}

/** The train chosen for a passenger. */
export interface TrainBookInfo {
  tripType?: TripType;
}

export type TrainPassengerBookInfo = PassengerBookInfo<TrainBookInfo>;
