import { Injectable, inject } from '@angular/core';
import { injectRequests, cacheUnlessEmpty } from '@app/core/api/requests';
import { SharedRequest } from '@app/core/async/shared-request';
import { StorageService } from '@app/core/storage/storage.service';
import { CountryEntity } from '@app/tmc/models/place.models';

const CACHE_KEY = 'key_international_hotel_countries';

/** The countries that hotels know as nationalities. Kept on the device until a refresh is forced. */
@Injectable({ providedIn: 'root' })
export class Nationalities {
  private readonly requests = injectRequests();
  private readonly storage = inject(StorageService);
  private readonly fetched = new SharedRequest(() => this.fetch(), cacheUnlessEmpty);

  async getCountries(forceRefresh = false): Promise<CountryEntity[]> {
    if (forceRefresh) return this.fetched.refresh();
    const known = this.fetched.peek() ?? (await this.storage.get<{ data?: CountryEntity[] }>(CACHE_KEY))?.data;
    return known?.length ? known : this.fetched.get();
  }

  private async fetch(): Promise<CountryEntity[]> {
    const method = 'TmcApiInternationalHotelUrl-Country-GetCoutries';
    const data = await this.requests.data<CountryEntity[] | null>(method, undefined, {}, { isForAnyUser: true });
    if (data?.length) await this.storage.set(CACHE_KEY, { lastUpdateTime: Date.now(), data });
    return data ?? [];
  }
}
