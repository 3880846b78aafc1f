import { Injectable, inject } from '@angular/core';
import { Observable, defer, tap } from 'rxjs';
import { ResponseEntity } from '@app/core/api/api.models';
import { LOADING, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { variablesOf } from '@app/core/models/base.models';
import { injectPolicyRequest } from '@app/hotel/guests/policy-request';
import { HotelEntity, HotelSearchText, PassengerHotelPolicy, RoomPlanEntity } from '@app/hotel/hotel.models';
import { TmcService } from '@app/tmc/tmc.service';
import {
  CityQuestion,
  CitySearchResult,
  InterHotelEntity,
  InterHotelListResult,
  ListQuestion,
} from '../international-hotel.models';
import { detailData, listData } from '../rules/requests';
import { InterHotelGuests } from './inter-hotel-guests';
import { InterHotelSearch } from './inter-hotel-search';

type Answers<Data> = Observable<ResponseEntity<Data | undefined>>;

/** A destination's code begins with that of its city. */
const CITY_CODE_LENGTH = 6;

/** The requests for destinations, hotels, their rooms and the policy's verdicts on them. */
@Injectable({ providedIn: 'root' })
export class InterHotelOffers {
  private readonly askPolicy = injectPolicyRequest('TmcApiInternationalHotelUrl-Home-Policy', {
    ...LOADING,
    LoadingMsg: '正在获取差标信息',
  });
  private readonly guests = inject(InterHotelGuests);
  private readonly requests = injectRequests();
  private readonly search = inject(InterHotelSearch);
  private readonly tmcService = inject(TmcService);

  searchHotelCity({ name, pageIndex, pageSize, areaTypes }: CityQuestion): Answers<CitySearchResult[]> {
    return this.requests.stream('TmcApiInternationalHotelUrl-Trafficline-Search', {
      Name: name,
      PageIndex: pageIndex,
      PageSize: pageSize,
      lang: AppHelper.getLanguage() || 'cn',
      DestinationAreaTypes: areaTypes.join(','),
    });
  }

  searchHotel(keyword: string | undefined, PageIndex: number): Answers<HotelSearchText[]> {
    const data = { Keyword: keyword ?? '', CityCode: this.destinationCode, PageIndex };
    return this.requests.stream('TmcApiInternationalHotelUrl-Home-SearchHotel', data);
  }

  /** For further pages, pass the `question` of the first page. */
  getHotelList(PageIndex: number, question = this.getListQuestion()): Answers<InterHotelListResult> {
    const data = { ...listData(question), travelformid: this.tmcService.getTravelFormNumber(), PageIndex };
    return this.requests
      .stream<InterHotelListResult | undefined>('TmcApiInternationalHotelUrl-Home-List', data)
      .pipe(tap(({ Data }) => this.noteList(Data)));
  }

  getListQuestion(): ListQuestion {
    return { condition: this.search.getSearchCondition(), query: { ...this.search.getHotelQueryModel() } };
  }

  /** A refusal by the server is an error, and not a hotel without rooms. */
  getHotelDetail(HotelId: string): Observable<InterHotelEntity | undefined> {
    const data = { ...detailData(this.search.getSearchCondition()), HotelId };
    const fields = { ...LOADING, LoadingMsg: '正在获取酒店详情信息' };
    return defer(async () => {
      const method = 'TmcApiInternationalHotelUrl-Home-Detail';
      return (await this.requests.data<{ Hotel?: InterHotelEntity } | null>(method, data, fields))?.Hotel;
    });
  }

  async getHotelPolicy(plans: RoomPlanEntity[], hotel: HotelEntity): Promise<PassengerHotelPolicy[]> {
    await this.guests.initSelfBookTypeBookInfos();
    await this.guests.setDefaultFilterPolicy();
    return this.getHotelPolicyAsync(plans, hotel);
  }

  async getHotelPolicyAsync(plans: RoomPlanEntity[], hotel: HotelEntity): Promise<PassengerHotelPolicy[]> {
    const CityCode = this.destinationCode?.slice(0, CITY_CODE_LENGTH);
    if (!CityCode) throw new Error('The policy depends on the destination, and there is none.');
    return this.askPolicy({ plans, hotel, guests: this.guests.get(), CityCode });
  }

  private get destinationCode(): string | undefined {
    return this.search.getSearchCondition().destinationCity?.Code;
  }

  private noteList(list?: InterHotelListResult): void {
    if (!list) return;
    this.search.noteDefaultPictures(list);
    list.HotelDayPrices?.forEach((hotel) => variablesOf(hotel));
  }
}
