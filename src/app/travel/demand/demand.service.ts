import { Injectable, inject } from '@angular/core';
import { LOADING, injectRequests, cacheUnlessEmpty } from '@app/core/api/requests';
import { SharedRequest } from '@app/core/async/shared-request';
import { injectOpenPage } from '@app/core/routing/open-page';
import { HotelCityEntity } from '@app/hotel/hotel.models';
import { HotelService } from '@app/hotel/hotel.service';
import { TmcService } from '@app/tmc/tmc.service';
import { TrainService } from '@app/train/train.service';
import { Place, SaveDemandDto } from './demand.models';

/** Sends requests for services that the app does not book itself, and keeps the lists that their forms choose from. */
@Injectable({ providedIn: 'root' })
export class DemandService {
  private readonly requests = injectRequests();
  private readonly openPage = injectOpenPage();
  private readonly hotelService = inject(HotelService);
  private readonly tmcService = inject(TmcService);
  private readonly trainService = inject(TrainService);
  private readonly cities = new SharedRequest<HotelCityEntity[]>(
    () => this.hotelService.getHotelCityAsync(true),
    cacheUnlessEmpty,
  );
  private readonly airports = new SharedRequest<Place[]>(
    () => this.tmcService.getDomesticAirports(true),
    cacheUnlessEmpty,
  );
  private readonly stations = new SharedRequest<Place[]>(
    () => this.trainService.getStationsAsync(true),
    cacheUnlessEmpty,
  );

  saveDemand({ DemandType, Tag, Demand }: SaveDemandDto): Promise<unknown> {
    return this.requests.data('TmcApiHomeUrl-Home-SaveDemand', { DemandType, Tag, Demand }, LOADING);
  }

  getCities() {
    return this.cities.get();
  }

  getAirports() {
    return this.airports.get();
  }

  getStations() {
    return this.stations.get();
  }

  onSelectTrainStation(isFrom: boolean): Promise<boolean> {
    return this.openPage('select-station', { requestCode: isFrom ? 'from_station' : 'to_station' });
  }
}
