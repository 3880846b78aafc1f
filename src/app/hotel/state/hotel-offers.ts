import { Injectable, inject } from '@angular/core';
import { Observable, defer, tap } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { variablesOf } from '@app/core/models/base.models';
import { TmcService } from '@app/tmc/tmc.service';
import { injectPolicyRequest } from '../guests/policy-request';
import { HotelQueryModel } from '../hotel-query.models';
import {
  HotelDetailResult,
  HotelEntity,
  HotelListResult,
  HotelSearchText,
  Numeric,
  PassengerHotelPolicy,
  RoomPlanEntity,
} from '../hotel.models';
import { hotelListData, stayFields } from '../rules/list-request';
import { HotelGuests } from './hotel-guests';
import { HotelSearch } from './hotel-search';

type Answers<Data> = Observable<ResponseEntity<Data | undefined>>;

/** The requests for hotels, their rooms and the policy's verdicts on them. */
@Injectable({ providedIn: 'root' })
export class HotelOffers {
  private readonly askPolicy = injectPolicyRequest('TmcApiHotelUrl-Home-Policy');
  private readonly guests = inject(HotelGuests);
  private readonly requests = injectRequests();
  private readonly search = inject(HotelSearch);
  private readonly tmcService = inject(TmcService);

  searchHotelByText(Keyword: string, PageIndex: number): Answers<HotelSearchText[]> {
    const city = this.search.getSearchHotelModel().destinationCity;
    const data = { PageIndex, CityName: city?.Name, CityCode: city?.Code, Keyword };
    return this.requests.stream('TmcApiHotelUrl-Home-SearchHotel', data);
  }

  /** For further pages, pass the `search` of the first page. */
  getHotelList(query: HotelQueryModel, search = this.search.getSearchHotelModel()): Answers<HotelListResult> {
    const whole = { ...this.search.getHotelQueryModel(), ...query };
    const data = hotelListData(whole, search, this.tmcService.getTravelFormNumber());
    const fields = { IsShowLoading: !query.PageIndex, ...(query.searchGeoId && { searchGeoId: query.searchGeoId }) };
    return this.requests
      .stream<HotelListResult | undefined>('TmcApiHotelUrl-Home-List', data, fields)
      .pipe(tap(({ Data }) => this.noteList(Data)));
  }

  getHotelDetail(HotelId: string, MinPrice?: Numeric, CityCode?: string): Answers<HotelDetailResult> {
    const stay = stayFields(this.search.getSearchHotelModel(), this.tmcService.getTravelFormNumber());
    const data = { ...stay, ...(CityCode && { CityCode }), HotelId, MinPrice };
    return defer(async () => {
      await this.guests.setDefaultFilterPolicy();
      // The rooms do not depend on the self-booker's documents, so both requests run in parallel.
      const [, answer] = await Promise.all([
        this.guests.initSelfBookTypeBookInfos(true),
        this.requests.envelope<HotelDetailResult | undefined>('TmcApiHotelUrl-Home-Detail', data, LOADING),
      ]);
      return answer;
    });
  }

  /** The policy's limits depend on the city. By default, this is the searched city. */
  async getHotelPolicy(plans: RoomPlanEntity[], hotel: HotelEntity, city?: string): Promise<PassengerHotelPolicy[]> {
    await this.guests.initSelfBookTypeBookInfos(true);
    await this.guests.setDefaultFilterPolicy();
    return this.getHotelPolicyAsync(plans, hotel, city);
  }

  getHotelPolicyAsync(plans: RoomPlanEntity[], hotel: HotelEntity, city?: string): Promise<PassengerHotelPolicy[]> {
    const CityCode = city || this.search.getSearchHotelModel().destinationCity?.Code;
    return this.askPolicy({ plans, hotel, guests: this.guests.get(), CityCode });
  }

  private noteList(list?: HotelListResult): void {
    if (!list?.HotelDayPrices) return;
    this.search.noteDefaultPictures(list);
    list.HotelDayPrices.forEach(({ Hotel }) => Hotel && variablesOf(Hotel));
  }
}
