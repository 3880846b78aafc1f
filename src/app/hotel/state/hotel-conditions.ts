import { Injectable, inject } from '@angular/core';
import { BehaviorSubject, Observable } from 'rxjs';
import { CityConditions } from '../city-conditions';
import { HotelConditionModel } from '../hotel-query.models';
import { HotelSearch } from './hotel-search';

@Injectable({ providedIn: 'root' })
export class HotelConditions extends CityConditions {
  private readonly published = new BehaviorSubject<HotelConditionModel | null>(null);

  constructor() {
    const search = inject(HotelSearch);
    super('TmcApiHotelUrl-Condition-Gets', () => search.getSearchHotelModel().destinationCity);
  }

  getConditionModelSource(): Observable<HotelConditionModel | null> {
    return this.published.asObservable();
  }

  setConditionModelSource(conditions: HotelConditionModel | null): void {
    this.published.next(conditions);
  }
}
