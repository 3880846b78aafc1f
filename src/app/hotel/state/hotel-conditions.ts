import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { injectRequests } from '@app/core/api/requests';
import { userRequest } from '@app/core/async/shared-request';
import { variablesOf } from '@app/core/models/base.models';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelConditionModel } from '../hotel-query.models';
import { HotelSearch } from './hotel-search';

/** What the hotels of each city can be filtered by. It names the company's own places, so it is the user's. */
@Injectable({ providedIn: 'root' })
export class HotelConditions {
  private readonly requests = injectRequests();
  private readonly search = inject(HotelSearch);
  private readonly tmcService = inject(TmcService);
  private readonly published = new BehaviorSubject<HotelConditionModel | null>(null);
  private readonly byCity = userRequest((cityCode: string) => this.load(cityCode), {
    keep: (conditions) => !!(conditions?.Amenities && conditions.Brands && conditions.Geos),
  });
  private isShowLoading = true;

  /** Those of the city that is the destination at the call; null when they cannot be had. */
  async getConditions(force = false, isShowLoading = true): Promise<HotelConditionModel | null> {
    const city = this.search.getSearchHotelModel().destinationCity;
    if (!city) return null;
    const held = force ? undefined : this.peekConditions();
    const conditions = held ?? (await this.getHotelConditionsAsync(city.Code, isShowLoading).catch(() => null));
    return conditions && Object.assign(conditions, { city });
  }

  /** Those of the destination, if they are here already. */
  peekConditions(): HotelConditionModel | null | undefined {
    return this.byCity.peek(this.search.getSearchHotelModel().destinationCity?.Code ?? '');
  }

  getHotelConditionsAsync(cityCode?: string, isShowLoading = true): Promise<HotelConditionModel | null> {
    this.isShowLoading = isShowLoading;
    return this.byCity.refresh(cityCode ?? this.search.getSearchHotelModel().destinationCity?.Code ?? '');
  }

  getConditionModelSource(): Observable<HotelConditionModel | null> {
    return this.published.asObservable();
  }

  setConditionModelSource(conditions: HotelConditionModel | null): void {
    this.published.next(conditions);
  }

  private async load(cityCode: string): Promise<HotelConditionModel | null> {
    const conditions = await this.requests.data<HotelConditionModel | null>(
      'TmcApiHotelUrl-Condition-Gets',
      { cityCode },
      { IsShowLoading: this.isShowLoading },
    );
    if (!conditions) return null;
    conditions.Geos?.forEach((geo) => variablesOf(geo));
    conditions.Tmc ??= await this.tmcService.getTmc().catch(() => null);
    return conditions;
  }
}
