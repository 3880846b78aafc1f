import { Injectable, inject } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { SharedRequest } from '@app/core/async/shared-request';
import { isSameId } from '@app/core/models/same-id';
import { StorageService } from '@app/core/storage/storage.service';
import { CountryEntity } from '../models/place.models';
import { LOADING, injectRequests, cacheUnlessEmpty, listOrEmpty } from '@app/core/api/requests';

const METHOD = 'TmcApiHomeUrl-Agent-Country';
const FRESH_SECONDS = 12 * 60 * 60;

interface StoredCountries {
  /** In Unix seconds. */
  lastUpdateTime: number;
  countries: CountryEntity[];
}

/** The countries. An empty list means that the request has failed; the next call tries again. */
@Injectable({ providedIn: 'root' })
export class Countries {
  private readonly requests = injectRequests();
  private readonly storage = inject(StorageService);
  private readonly changes = new SharedRequest((since: number) => this.fetch(since));
  private readonly unsorted = new SharedRequest(() => this.changes.get(0), cacheUnlessEmpty);

  /** The list is stored on the device. `isForced` asks the server for changes, at most twice a day. */
  async getCountries(isForced = false): Promise<CountryEntity[]> {
    const stored = await this.storage.get<StoredCountries>(METHOD);
    const known = stored?.countries ?? [];
    const since = stored && known.length ? stored.lastUpdateTime : 0;
    const now = AppHelper.getTimestamp();
    if (known.length && (!isForced || now - since < FRESH_SECONDS)) return known;

    const changed = await this.changes.get(since);
    if (!changed.length) return known;
    const countries = [...changed, ...known.filter((one) => !changed.some(({ Code }) => isSameId(Code, one.Code)))];
    countries.sort((one, other) => Number(one.Sequence ?? 0) - Number(other.Sequence ?? 0));
    await this.storage.set(METHOD, { lastUpdateTime: now, countries });
    return countries;
  }

  /** In the server's order. Requested once per start of the app. */
  getCountriesAsync(): Promise<CountryEntity[]> {
    return this.unsorted.get();
  }

  private fetch(lastUpdateTime: number): Promise<CountryEntity[]> {
    return listOrEmpty(
      this.requests
        .data<{ Countries?: CountryEntity[] } | null>(METHOD, { lastUpdateTime }, LOADING, { isForAnyUser: true })
        .then((answer) => answer?.Countries),
    );
  }
}
