import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@app/core/api/requests';
import { asListed } from '../rules/train-offers';
import { SearchTrainModel, TrainEntity } from '../train.models';
import { TrainPassengers } from './train-passengers';

const OFFER_REQUEST = { Version: '1.0', Timeout: 60, IsShowLoading: true };

export type ScheduleQuery = Pick<SearchTrainModel, 'Date' | 'FromStation' | 'ToStation'> &
  Pick<TrainEntity, 'TrainNo' | 'TrainCode'>;

/** Asks the railway for its trains and their timetables. */
@Injectable({ providedIn: 'root' })
export class TrainOffers {
  private readonly passengers = inject(TrainPassengers);
  private readonly requests = injectRequests();

  async searchAsync({ Date, FromStation, ToStation, TrainCode }: SearchTrainModel): Promise<TrainEntity[]> {
    await this.passengers.initSelfBookTypeBookInfos();
    await this.passengers.setDefaultFilterInfo();
    const Data = { Date, FromStation, ToStation, TrainCode: TrainCode || undefined };
    const trains = await this.requests.data<TrainEntity[] | undefined>(
      'TmcApiTrainUrl-Home-Search',
      Data,
      OFFER_REQUEST,
    );
    return trains?.map(asListed) ?? [];
  }

  /** Rejects if the request fails, because an empty timetable would look like a train without stops. */
  async scheduleAsync(query: ScheduleQuery): Promise<TrainEntity[]> {
    return (
      (await this.requests.data<TrainEntity[] | undefined>('TmcApiTrainUrl-Home-Schedule', query, OFFER_REQUEST)) ?? []
    );
  }
}
