import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

export type InternationalFlightPassengerBookInfo = PassengerBookInfo;
