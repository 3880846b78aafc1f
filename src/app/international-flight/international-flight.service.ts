import { Injectable, inject } from '@angular/core';
import { isPassportHmTwPass } from '@app/booking/passengers/documents';
import { facadeOf, part } from '@app/core/facade';
import { FlightBooking } from '@app/flight/state/flight-booking';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { TmcService } from '@app/tmc/tmc.service';
import { InternationalFlightListResult } from './international-flight.models';
import { InternationalSearch } from './state/international-search';
import { CABIN_CHOICES } from './international-search.models';
import { InternationalBooking } from './state/international-booking';
import { InternationalFares } from './state/international-fares';
import { InternationalPassengers } from './state/international-passengers';
import { InternationalRoutes } from './state/international-routes';

/** A facade for the classes in state/, which hold an international journey from the search to the order. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService extends facadeOf(
  part(
    InternationalSearch,
    'getSearchModel',
    'getSearchModelSource',
    'setSearchModelSource',
    'initOneWaySearModel',
    'initGoBackSearchModel',
    'initMultiTripSearchModel',
    'addMoreTrip',
    'checkTripsComplete',
    'movePastDates',
    'onCitySelected',
    'onSelectFlyDate',
    'chooseRoute',
    'reopenTrips',
  ),
  part(TmcService, 'getCountries'),
  part(InternationalPassengers, 'initSelfBookTypeBookInfos', 'seatCount'),
  part(FlightBooking, 'getPassengerCredentials'),
  part(
    InternationalRoutes,
    'getFlightList',
    'loadListDetail',
    'hasListOfSearch',
    'initFilterCondition',
    'getFilterCondition',
    'getFilterConditionSource',
    'setFilterConditionSource',
  ),
  part(InternationalFares, 'checkPolicy', 'checkRoutePolicy', 'initRoutePolicy', 'getRuleInfo', 'getStopCities'),
  part(InternationalBooking, 'getInitializeBookDto', 'bookFlight'),
) {
  private readonly passengers = inject(InternationalPassengers);
  private readonly routes = inject(InternationalRoutes);
  private readonly tmcService = inject(TmcService);

  readonly cabins = CABIN_CHOICES;

  readonly getBookInfos = this.passengers.get.bind(this.passengers);
  readonly getBookInfoSource = this.passengers.source.bind(this.passengers);
  readonly setBookInfoSource = this.passengers.publish.bind(this.passengers);
  readonly addPassengerBookInfo = this.passengers.addUnderAccount.bind(this.passengers);
  readonly removeBookInfo = this.passengers.drop.bind(this.passengers);
  readonly removeAllBookInfos = this.passengers.removeAll.bind(this.passengers);
  readonly isPassportHmTwPass = isPassportHmTwPass;

  /** The stored response for the list page. If undefined, that page sends a new request. */
  get flightListResult(): InternationalFlightListResult | undefined {
    return this.routes.flightListResult;
  }

  set flightListResult(result: InternationalFlightListResult | undefined) {
    this.routes.flightListResult = result;
  }

  /** Each airport comes with its `Country`. */
  async getInternationalAirports(forceFetch = false): Promise<TrafficlineEntity[]> {
    const [airports, countries] = await Promise.all([
      this.tmcService.getInternationalAirports(forceFetch),
      this.getCountries(forceFetch),
    ]);
    if (!countries.length) return airports;
    const byCode = new Map(countries.map((country) => [country.Code, country]));
    return airports.map((airport) => ({ ...airport, Country: byCode.get(airport.CountryCode ?? '') }));
  }

  disposal(): void {
    this.flightListResult = undefined;
    this.initOneWaySearModel();
    this.initFilterCondition();
    this.removeAllBookInfos();
  }
}
