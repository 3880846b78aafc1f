import { PassengerBookInfo } from '@app/tmc/passengers/passenger-list';

/** One guest of a hotel booking, at home or abroad. */
export type HotelPassengerBookInfo = PassengerBookInfo;
