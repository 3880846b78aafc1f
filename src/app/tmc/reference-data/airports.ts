import { Injectable, inject } from '@angular/core';
import { ApiService } from '@app/core/api/api.service';
import { RequestEntity } from '@app/core/api/request.entity';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { SharedRequest } from '@app/core/async/shared-request';
import { StorageService } from '@app/core/storage/storage.service';
import { TrafficlineEntity } from '../models/place.models';
import { LOADING, injectRequests, cacheUnlessEmpty } from '@app/core/api/requests';
import { getFirstLetter } from './first-letter';

interface StoredAirports {
  /** In Unix seconds. */
  LastUpdateTime: number;
  Trafficlines: TrafficlineEntity[];
}

/** A list that is stored on the device. It is updated with the server's changes once per start of the app. */
class AirportList {
  private readonly requests = injectRequests();
  private readonly storage = inject(StorageService);
  private readonly update = new SharedRequest(() => this.load(), cacheUnlessEmpty);
  private stored?: StoredAirports;

  constructor(
    private readonly method: string,
    private readonly fields?: Partial<RequestEntity>,
  ) {}

  get(isForced: boolean): Promise<TrafficlineEntity[]> {
    return isForced ? this.update.refresh() : this.update.get();
  }

  private async load(): Promise<TrafficlineEntity[]> {
    this.stored ??= await this.storage.get<StoredAirports>(this.method);
    const { LastUpdateTime = 0, Trafficlines: known = [] } = this.stored ?? {};
    const answer = await this.requests
      .data<Partial<StoredAirports> | null>(this.method, { LastUpdateTime }, this.fields, { isForAnyUser: true })
      .catch(() => null);
    if (!answer?.Trafficlines?.length) return known;

    const changedIds = new Set(answer.Trafficlines.map(({ Id }) => String(Id)));
    const Trafficlines = [...known.filter(({ Id }) => !changedIds.has(String(Id))), ...answer.Trafficlines];
    this.stored = { LastUpdateTime: AppHelper.getTimestamp(), Trafficlines };
    await this.storage.set(this.method, this.stored);
    return Trafficlines;
  }
}

/** The airports and their cities. If the server does not respond, the stored lists are used. */
@Injectable({ providedIn: 'root' })
export class Airports {
  private readonly apiService = inject(ApiService);
  private readonly domestic = new AirportList('ApiHomeUrl-Resource-Airport');
  private readonly international = new AirportList('ApiHomeUrl-Resource-InternationalAirport', {
    ...LOADING,
    LoadingMsg: '正在获取机场数据',
  });
  private all?: TrafficlineEntity[];

  getDomesticAirports(isForced = false): Promise<TrafficlineEntity[]> {
    return this.domestic.get(isForced);
  }

  getInternationalAirports(isForced = false): Promise<TrafficlineEntity[]> {
    return this.international.get(isForced);
  }

  async getAllLocalAirports(isForced = false): Promise<TrafficlineEntity[]> {
    if (this.all && !isForced) return this.all;
    if (isForced) this.apiService.showLoadingView({ msg: '正在获取机场数据...' });
    const lists = [await this.getDomesticAirports(isForced), await this.getInternationalAirports(isForced)];
    if (isForced) this.apiService.hideLoadingView();
    const all = lists.flat();
    all.forEach((airport) => (airport.FirstLetter = getFirstLetter(airport.CityName)));
    // A list whose request has failed must be requested again.
    if (lists.every((list) => list.length)) this.all = all;
    return all;
  }
}
