import { Injectable } from '@angular/core';
import { LOADING, ONCE, injectRequests } from '@app/core/api/requests';
import { CostCenterEntity } from '@app/tmc/models/company.models';
import { totalTravelDays } from './travel-days';
import {
  TravelCityEntity,
  TravelFormDetailEntity,
  TravelInitInfoEntity,
  TravelFormEntity,
  TravelFormTripEntity,
  TravelReserveEntity,
  TravelSearch,
} from './travel.models';

interface CitySearch {
  name: string;
  tripType?: string;
  pageIndex: number;
  pageSize: number;
}

function tripToSave(trip: TravelFormTripEntity): TravelFormTripEntity {
  const hasNoHotel = !!trip.TravelTool && !trip.TravelTool.toLowerCase().includes('hotel');
  return { ...trip, ...(hasNoHotel && { CheckInCityName: '', CheckInCityCode: '' }), ToCities: [], ToCityArrive: [] };
}

/** The user's travel applications on the server. */
@Injectable({ providedIn: 'root' })
export class TravelService {
  private readonly requests = injectRequests();

  readonly calcTotalTrvavelDays = totalTravelDays;

  /** An application was sent, but there was no response. A list from before does not show whether it has arrived. */
  isListInDoubt = false;

  getlist(search: TravelSearch) {
    const fields = { IsShowLoading: search.PageIndex < 1 };
    return this.requests.stream<TravelFormEntity[] | null>('TmcApiTravelUrl-Home-List', { ...search }, fields);
  }

  /** The applicant and his default approver. */
  getInitInfo() {
    return this.requests.data<TravelInitInfoEntity | null>('TmcApiTravelUrl-Home-GetInitInfo', {}, LOADING);
  }

  getTravelDetail(Id: string) {
    return this.requests.data<TravelFormDetailEntity | null>('TmcApiTravelUrl-Home-Detail', { Id }, LOADING);
  }

  getReserve<Cities extends object>(trip: { TravelFormId?: string; TravelTool: string; TripId?: string }) {
    return this.requests.data<TravelReserveEntity<Cities> | null>('TmcApiTravelUrl-Home-Reserve', trip, LOADING);
  }

  /** Unlike a submit, a save carries the form's fields at the top level too. */
  getTravelSave(application: TravelFormDetailEntity) {
    const form = application.TravelForm;
    const TravelForm = form && { ...form, Trips: form.Trips?.map(tripToSave) };
    return this.requests.data('TmcApiTravelUrl-Home-Save', { ...application, ...TravelForm, TravelForm }, LOADING);
  }

  travelSubmit(application: TravelFormDetailEntity) {
    return this.requests.data('TmcApiTravelUrl-Home-Submit', application, LOADING, ONCE);
  }

  travelCancel(Id: string) {
    return this.requests.data<{ Message?: string } | null>('TmcApiTravelUrl-Home-Cancel', { Id }, LOADING, ONCE);
  }

  removeTravel(Id: string) {
    return this.requests.data('TmcApiTravelUrl-Home-Remove', { Id }, LOADING);
  }

  getCities({ name, tripType, pageIndex, pageSize }: CitySearch) {
    const query = { name, Type: tripType, PageIndex: pageIndex, PageSize: pageSize };
    return this.requests.stream<TravelCityEntity[] | null>('TmcApiTravelUrl-Home-GetCitys', query);
  }

  getCostCenters() {
    return this.requests.data<CostCenterEntity[] | null>('TmcApiTravelUrl-Home-GetCostCenters', {});
  }
}
