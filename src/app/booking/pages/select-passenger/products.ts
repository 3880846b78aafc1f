import { Injector } from '@angular/core';
import { Observable } from 'rxjs';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { Traveller } from './selection-rules';

/** The same interface for the passenger lists of all products, whose services use different method names. */
export interface ProductPassengers {
  getBookInfoSource: () => Observable<Traveller[]>;
  addBookInfo: (entry: Traveller) => void;
  removeBookInfo: (entry: Traveller, isRemovePassenger: boolean) => unknown;
}

/** Each product is loaded only when passengers are chosen for it. */
export const PRODUCTS: Record<FlightHotelTrainType, (injector: Injector) => Promise<ProductPassengers>> = {
  [FlightHotelTrainType.Flight]: async (injector) => {
    const flight = injector.get((await import('@app/flight/flight.service')).FlightService);
    return {
      getBookInfoSource: flight.getPassengerBookInfoSource,
      addBookInfo: flight.addPassengerBookInfo,
      removeBookInfo: flight.removePassengerBookInfo,
    };
  },
  [FlightHotelTrainType.InternationalFlight]: async (injector) => {
    const { InternationalFlightService } = await import('@app/international-flight/international-flight.service');
    const flight = injector.get(InternationalFlightService);
    return {
      getBookInfoSource: flight.getBookInfoSource,
      addBookInfo: flight.addPassengerBookInfo,
      removeBookInfo: flight.removeBookInfo,
    };
  },
  [FlightHotelTrainType.Hotel]: async (injector) =>
    injector.get((await import('@app/hotel/hotel.service')).HotelService),
  [FlightHotelTrainType.HotelInternational]: async (injector) =>
    injector.get((await import('@app/international-hotel/international-hotel.service')).InternationalHotelService),
  [FlightHotelTrainType.Train]: async (injector) =>
    injector.get((await import('@app/train/train.service')).TrainService),
};
