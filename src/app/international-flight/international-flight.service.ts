import { Injectable, inject } from '@angular/core';
import { FlightBooking } from '@app/flight/state/flight-booking';
import { isPassportHmTwPass } from '@app/tmc/passengers/documents';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { TmcService } from '@app/tmc/tmc.service';
import { InternationalFlightListResult } from './international-flight.models';
import { InternationalSearch } from './international-search';
import { CABIN_CHOICES } from './international-search.models';
import { InternationalBooking } from './state/international-booking';
import { InternationalFares } from './state/international-fares';
import { InternationalPassengers } from './state/international-passengers';
import { InternationalRoutes } from './state/international-routes';

/** Carries an international journey from the search to the order: a front over the files in state/. */
@Injectable({ providedIn: 'root' })
export class InternationalFlightService {
  private readonly booking = inject(InternationalBooking);
  private readonly fares = inject(InternationalFares);
  private readonly flightBooking = inject(FlightBooking);
  private readonly passengers = inject(InternationalPassengers);
  private readonly routes = inject(InternationalRoutes);
  private readonly search = inject(InternationalSearch);
  private readonly tmcService = inject(TmcService);

  readonly cabins = CABIN_CHOICES;
  readonly getSearchModel = this.search.getSearchModel.bind(this.search);
  readonly getSearchModelSource = this.search.getSearchModelSource.bind(this.search);
  readonly setSearchModelSource = this.search.setSearchModelSource.bind(this.search);
  readonly initOneWaySearModel = this.search.initOneWaySearModel.bind(this.search);
  readonly initGoBackSearchModel = this.search.initGoBackSearchModel.bind(this.search);
  readonly initMultiTripSearchModel = this.search.initMultiTripSearchModel.bind(this.search);
  readonly addMoreTrip = this.search.addMoreTrip.bind(this.search);
  readonly checkTripsComplete = this.search.checkTripsComplete.bind(this.search);
  readonly movePastDates = this.search.movePastDates.bind(this.search);
  readonly onCitySelected = this.search.onCitySelected.bind(this.search);
  readonly onSelectFlyDate = this.search.onSelectFlyDate.bind(this.search);
  readonly chooseRoute = this.search.chooseRoute.bind(this.search);
  readonly reopenTrips = this.search.reopenTrips.bind(this.search);
  readonly getCountries = this.tmcService.getCountries.bind(this.tmcService);

  readonly getBookInfos = this.passengers.get.bind(this.passengers);
  readonly getBookInfoSource = this.passengers.source.bind(this.passengers);
  readonly setBookInfoSource = this.passengers.publish.bind(this.passengers);
  readonly addPassengerBookInfo = this.passengers.addUnderAccount.bind(this.passengers);
  readonly removeBookInfo = this.passengers.drop.bind(this.passengers);
  readonly removeAllBookInfos = this.passengers.removeAll.bind(this.passengers);
  readonly initSelfBookTypeBookInfos = this.passengers.initSelfBookTypeBookInfos.bind(this.passengers);
  readonly getPassengerCredentials = this.flightBooking.getPassengerCredentials;
  readonly isPassportHmTwPass = isPassportHmTwPass;

  readonly getFlightList = this.routes.getFlightList.bind(this.routes);
  readonly loadListDetail = this.routes.loadListDetail.bind(this.routes);
  readonly initFilterCondition = this.routes.initFilterCondition.bind(this.routes);
  readonly getFilterCondition = this.routes.getFilterCondition.bind(this.routes);
  readonly getFilterConditionSource = this.routes.getFilterConditionSource.bind(this.routes);
  readonly setFilterConditionSource = this.routes.setFilterConditionSource.bind(this.routes);

  readonly checkPolicy = this.fares.checkPolicy.bind(this.fares);
  readonly checkRoutePolicy = this.fares.checkRoutePolicy.bind(this.fares);
  readonly initRoutePolicy = this.fares.initRoutePolicy.bind(this.fares);
  readonly getRuleInfo = this.fares.getRuleInfo.bind(this.fares);
  readonly getStopCities = this.fares.getStopCities.bind(this.fares);

  readonly getInitializeBookDto = this.booking.getInitializeBookDto.bind(this.booking);
  readonly bookFlight = this.booking.bookFlight.bind(this.booking);

  /** The list answer that is kept for the list page; without one that page asks anew. */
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
