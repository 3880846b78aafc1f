import { inject } from '@angular/core';
import { FlightService } from '@app/flight/flight.service';
import { HotelService } from '@app/hotel/hotel.service';
import { InternationalFlightService } from '@app/international-flight/international-flight.service';
import { InternationalHotelService } from '@app/international-hotel/international-hotel.service';
import { TmcService } from '@app/tmc/tmc.service';
import { TrainService } from '@app/train/train.service';

/** Gives a function after which the next booking begins without passengers and without a travel application. */
export function injectClearBookInfos(): () => void {
  const tmcService = inject(TmcService);
  const products = [
    inject(FlightService),
    inject(TrainService),
    inject(HotelService),
    inject(InternationalFlightService),
    inject(InternationalHotelService),
  ];
  return () => {
    tmcService.clearTravelFormNumber();
    products.forEach((product) => product.removeAllBookInfos());
  };
}
