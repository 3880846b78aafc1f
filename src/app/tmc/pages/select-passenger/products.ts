import { inject } from '@angular/core';
import { Observable } from 'rxjs';
import { FlightService } from '@app/flight/flight.service';
import { HotelService } from '@app/hotel/hotel.service';
import { InternationalFlightService } from '@app/international-flight/international-flight.service';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { TrainService } from '@app/train/train.service';
import { Traveller } from './selection-rules';

/** A product's list of passengers, whatever its service calls the operations. */
export interface ProductPassengers {
  getBookInfoSource: () => Observable<Traveller[]>;
  addBookInfo: (entry: Traveller) => void;
  removeBookInfo: (entry: Traveller, isRemovePassenger: boolean) => unknown;
}

export function injectProductPassengers(): Record<FlightHotelTrainType, ProductPassengers> {
  const flight = inject(FlightService);
  const internationalFlight = inject(InternationalFlightService);
  return {
    [FlightHotelTrainType.Flight]: {
      getBookInfoSource: flight.getPassengerBookInfoSource,
      addBookInfo: flight.addPassengerBookInfo,
      removeBookInfo: flight.removePassengerBookInfo,
    },
    [FlightHotelTrainType.InternationalFlight]: {
      getBookInfoSource: internationalFlight.getBookInfoSource,
      addBookInfo: internationalFlight.addPassengerBookInfo,
      removeBookInfo: internationalFlight.removeBookInfo,
    },
    [FlightHotelTrainType.Hotel]: inject(HotelService),
    [FlightHotelTrainType.HotelInternational]: inject(InternationalHotelService),
    [FlightHotelTrainType.Train]: inject(TrainService),
  };
}
