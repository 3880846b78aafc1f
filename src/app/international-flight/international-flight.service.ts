import { Injectable, inject } from '@angular/core';
import { FreshStart } from '@app/tmc/fresh-start';
import { PassengerList } from '@app/tmc/passengers/passenger-list';
import { InternationalFlightPassengerBookInfo } from './international-flight.models';
import { InternationalSearch } from './international-search';

/** The state of an international flight booking. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService {
  private readonly passengers = new PassengerList<InternationalFlightPassengerBookInfo>();
  private readonly search = inject(InternationalSearch);

  /** The list answer that is kept for the list page; without one that page asks anew. */
  flightListResult?: unknown;

  readonly getSearchModelSource = this.search.source.bind(this.search);
  readonly setSearchModelSource = this.search.publish.bind(this.search);
  readonly initOneWaySearModel = this.search.startOneWay.bind(this.search);
  readonly initGoBackSearchModel = this.search.startRoundTrip.bind(this.search);
  readonly initMultiTripSearchModel = this.search.startMultiCity.bind(this.search);
  readonly addMoreTrip = this.search.addTrip.bind(this.search);
  readonly onCitySelected = this.search.selectCity.bind(this.search);
  readonly onSelectFlyDate = this.search.selectDate.bind(this.search);

  readonly getBookInfos = this.passengers.get.bind(this.passengers);
  readonly getBookInfoSource = this.passengers.source.bind(this.passengers);
  readonly addPassengerBookInfo = this.passengers.addUnderAccount.bind(this.passengers);
  readonly removeBookInfo = this.passengers.drop.bind(this.passengers);
  readonly removeAllBookInfos = this.passengers.removeAll.bind(this.passengers);

  constructor() {
    inject(FreshStart).onAnnounce(() => this.removeAllBookInfos());
  }
}
