import { Injectable, inject } from '@angular/core';
import { RequestEntity } from '@app/core/api/request.entity';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { userRequest } from '@app/core/async/shared-request';
import { IdentityService } from '@app/core/identity/identity.service';
import { parseJson } from '@app/core/models/base.models';
import {
  BannerEntity,
  DailySignState,
  PointsOffer,
  RecommendHotelQuery,
  RecommendedHotels,
  TmcDataEntity,
  UpcomingTrip,
} from '../models/home.models';
import { LOADING, NO_REDIRECT, injectRequests, cacheUnlessEmpty } from '@app/core/api/requests';

/** The data of the home and account pages: banners, trips, hotels, points and hotlines. */
@Injectable({ providedIn: 'root' })
export class HomeData {
  private readonly requests = injectRequests();
  private readonly identityService = inject(IdentityService);

  private readonly banners = userRequest(
    () => this.requests.data<BannerEntity[] | null>('TmcApiHomeUrl-Banner-List', undefined, NO_REDIRECT),
    cacheUnlessEmpty,
  );
  private readonly hotels = userRequest(
    (query: string) =>
      this.requests.data<RecommendedHotels | null>(
        'TmcApiHotelUrl-Home-RecommendHotel',
        JSON.parse(query),
        NO_REDIRECT,
      ),
    { cache: (answer) => !!answer?.HotelDayPrices?.length },
  );

  async getBanners(): Promise<BannerEntity[]> {
    return (await this.banners.get()) ?? [];
  }

  async getRecommendHotel({ PageIndex, PageSize, CityCode, SearchDate }: RecommendHotelQuery) {
    const identity = await this.identityService.getIdentityAsync();
    return identity?.Id ? this.hotels.get(JSON.stringify({ PageIndex, PageSize, CityCode, SearchDate })) : null;
  }

  async getTripList(marks?: Partial<RequestEntity>): Promise<UpcomingTrip[]> {
    return (await this.requests.data<UpcomingTrip[] | null>('TmcApiHomeUrl-Home-TripList', {}, marks)) ?? [];
  }

  getAccountWaitingTasks(marks?: Partial<RequestEntity>) {
    const method = 'TmcApiHomeUrl-Home-GetAccountWaitingTasks';
    return this.requests.data<{ DataCount?: number } | null>(method, undefined, marks);
  }

  async getIntegral({ Tag, PageSize }: { Tag: string; PageSize: number }): Promise<PointsOffer[] | undefined> {
    return parseJson(await this.requests.data<string | null>('TmcApiHomeUrl-Home-Exchange', { Tag, PageSize }));
  }

  getSign({ Amount, Name }: { Amount: number; Name: string }) {
    return this.requests.stream('TmcApiHomeUrl-Home-Sign', { Amount, Name }, LOADING);
  }

  checkIfCanDailySigned(IsShowLoading = false) {
    return this.requests.data<DailySignState | null>('TmcApiHomeUrl-Home-Initialization', undefined, { IsShowLoading });
  }

  /** The address of the points shop, including a login. */
  getLogin() {
    return this.requests.data<string>('TmcApiHomeUrl-Home-Login', {}, LOADING);
  }

  /** If the request fails, shows an alert and resolves with null. */
  getTmcData(): Promise<TmcDataEntity | null> {
    return this.requests
      .data<TmcDataEntity | null>('TmcApiHomeUrl-Tmc-GetTmcData', undefined, LOADING)
      .catch((reason) => {
        AppHelper.alert(reason);
        return null;
      });
  }
}
