import { Injectable, inject } from '@angular/core';
import { NO_REDIRECT, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { SharedRequest } from '@app/core/async/shared-request';
import { isSameId } from '@app/core/models/same-id';
import { StorageService } from '@app/core/storage/storage.service';
import { getFirstLetter } from '@app/tmc/reference-data/first-letter';
import { TrainStationEntity } from '../train.models';

const STATIONS_KEY = 'train-traficlines-data';
const FROM_KEY = 'fromTrainStation';
const TO_KEY = 'toTrainStation';

interface StoredStations {
  /** In Unix seconds. */
  lastUpdateTime: number;
  TrafficLines: TrainStationEntity[];
}

/** The list's station with this code; where the list lacks it, a record that is just enough for a search. */
export function stationOf(stations: readonly TrainStationEntity[], Code: string, Name = Code): TrainStationEntity {
  return (
    stations.find((one) => isSameId(one.Code?.toUpperCase(), Code)) ?? { Code, Name, CityName: Name, Nickname: Name }
  );
}

/** The railway stations, which are the same for every user, and the two that were searched last. */
@Injectable({ providedIn: 'root' })
export class TrainStations {
  private readonly requests = injectRequests();
  private readonly storage = inject(StorageService);
  private readonly update = new SharedRequest(() => this.fetchStations());
  private localTrafficLine: StoredStations = { lastUpdateTime: 0, TrafficLines: [] };

  /** Never rejects. The list is empty only if neither the device nor the server has one. */
  async getStationsAsync(forceFetch = false): Promise<TrainStationEntity[]> {
    if (!this.hasStations) {
      const stored = await this.getCachedTrafficLinesAsync();
      if (!this.hasStations) this.localTrafficLine = stored;
    }
    if (forceFetch || !this.hasStations) await this.update.get();
    return this.localTrafficLine.TrafficLines;
  }

  async getCachedTrafficLinesAsync(): Promise<StoredStations> {
    const stored = await this.storage.get<Partial<StoredStations>>(STATIONS_KEY);
    return { lastUpdateTime: stored?.lastUpdateTime ?? 0, TrafficLines: stored?.TrafficLines ?? [] };
  }

  /** Only adds new stations. Stored ones are not changed. */
  async cacheTrafficLinesAsync(stations: readonly TrainStationEntity[]): Promise<StoredStations> {
    const { TrafficLines: known } = await this.getCachedTrafficLinesAsync();
    const byCode = new Map(known.map((station) => [station.Code, station]));
    for (const station of stations) {
      if (byCode.has(station.Code)) continue;
      byCode.set(station.Code, { ...station, FirstLetter: getFirstLetter(station.Pinyin || station.Nickname) });
    }
    const merged = { lastUpdateTime: AppHelper.getTimestamp(), TrafficLines: [...byCode.values()] };
    await this.storage.set(STATIONS_KEY, merged);
    return merged;
  }

  async initTrainCities(): Promise<{ fromStation: TrainStationEntity; toStation: TrainStationEntity }> {
    const [fromStation, toStation] = await Promise.all(
      [FROM_KEY, TO_KEY].map((key) => this.storage.get<TrainStationEntity>(key)),
    );
    if (fromStation?.Code && toStation?.Code) return { fromStation, toStation };
    const stations = await this.getStationsAsync();
    return { fromStation: stationOf(stations, 'BJP', '北京'), toStation: stationOf(stations, 'SHH', '上海') };
  }

  async cacheLastations(from: TrainStationEntity, to: TrainStationEntity): Promise<void> {
    await Promise.all([this.storage.set(FROM_KEY, from), this.storage.set(TO_KEY, to)]);
  }

  private get hasStations(): boolean {
    return this.localTrafficLine.TrafficLines.length > 0;
  }

  private async fetchStations(): Promise<void> {
    const answer = await this.requests
      .data<{ Trafficlines?: TrainStationEntity[] } | undefined>('ApiHomeUrl-Resource-TrainStation', {}, NO_REDIRECT, {
        isForAnyUser: true,
      })
      .catch(() => undefined);
    if (answer?.Trafficlines?.length) this.localTrafficLine = await this.cacheTrafficLinesAsync(answer.Trafficlines);
  }
}
