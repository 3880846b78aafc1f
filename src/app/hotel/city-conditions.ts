import { inject } from '@angular/core';
import { NO_REDIRECT, injectRequests } from '@app/core/api/requests';
import { userRequest } from '@app/core/async/shared-request';
import { variablesOf } from '@app/core/models/base.models';
import { TmcService } from '@app/tmc/tmc.service';
import { HotelConditionModel } from './hotel-query.models';

interface Asking {
  /** Covers the page meanwhile. */
  isShowLoading?: boolean;
  /** The app asks by itself, so an expired session must not lead the user to the login page. */
  isBackground?: boolean;
}

/** The filters for the hotels of each city. They are deleted when the user changes: they include places of the company. */
export class CityConditions {
  private readonly requests = injectRequests();
  private readonly tmcService = inject(TmcService);
  private readonly byCity = userRequest(
    (cityCode: string, isShowLoading: boolean, isBackground: boolean) =>
      this.load(cityCode, isShowLoading, isBackground),
    { cache: (conditions) => !!(conditions?.Amenities && conditions.Brands && conditions.Geos) },
  );

  constructor(
    private readonly method: string,
    private readonly destination: () => { Code: string } | undefined,
  ) {}

  /** The filters of the current destination, or null if they cannot be loaded. */
  async getConditions(
    force = false,
    { isShowLoading = true, isBackground = !isShowLoading }: Asking = {},
  ): Promise<HotelConditionModel | null> {
    const city = this.destination();
    if (!city) return null;
    const held = force ? undefined : this.peekConditions();
    const conditions = held ?? (await this.byCity.refresh(city.Code, isShowLoading, isBackground).catch(() => null));
    return conditions && Object.assign(conditions, { city });
  }

  /** The filters of the current destination, if they are loaded. */
  peekConditions(): HotelConditionModel | null | undefined {
    return this.byCity.peek(this.destination()?.Code ?? '');
  }

  getHotelConditionsAsync(cityCode?: string, isShowLoading = true): Promise<HotelConditionModel | null> {
    return this.byCity.refresh(cityCode ?? this.destination()?.Code ?? '', isShowLoading, false);
  }

  private async load(
    cityCode: string,
    IsShowLoading: boolean,
    isBackground: boolean,
  ): Promise<HotelConditionModel | null> {
    const conditions = await this.requests.data<HotelConditionModel | null>(
      this.method,
      { cityCode },
      { IsShowLoading, ...(isBackground && NO_REDIRECT) },
    );
    if (!conditions) return null;
    conditions.Geos?.forEach((geo) => variablesOf(geo));
    conditions.Tmc ??= await this.tmcService.getTmc().catch(() => null);
    return conditions;
  }
}
