import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import addOutline from '@icons/add-outline.svg';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import trashOutline from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { injectQuery } from '@app/core/routing/page-query';
import { injectOpenPage } from '@app/core/routing/open-page';
import { PageScope } from '@app/core/routing/page-scope';
import { FlightService } from '@app/flight/flight.service';
import { flightSearchTexts } from '@app/flight/flight-search.texts';
import { shortAirportName } from '@app/shared/airport-name';
import { SearchDayComponent } from '@app/shared/calendar/search-day/search-day.component';
import { CityPairComponent } from '@app/shared/components/city-pair/city-pair.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { TrafficlineEntity } from '@app/tmc/models/place.models';
import { TmcService } from '@app/tmc/tmc.service';
import { InternationalFlightService } from '../../international-flight.service';
import {
  FlightVoyageType,
  InternationalCabinType,
  InternationalFlightSearchModel,
  InternationalFlightTrip,
} from '../../international-search.models';
import { internationalSearchTexts } from '../../international-search.texts';

addIcons({ addOutline, chevronDownOutline, trashOutline });

const isMainland = (city?: TrafficlineEntity) => city?.CountryCode?.toLowerCase() === 'cn';

/** The search form for international flights: one way, there and back, or up to six trips. */
@Component({
  selector: 'app-international-search-form',
  templateUrl: './international-search-form.component.html',
  styleUrl: './international-search-form.component.scss',
  imports: [PAGE_CONTROLS, IonSelect, IonSelectOption, CityPairComponent, SearchDayComponent],
})
export class InternationalSearchFormComponent {
  /** Locks the kind of voyage, its cities and its dates. */
  @Input() isLocked = false;
  @Input() isWayBack = false;
  /** There is a passenger: the user, or another person whom the user has added. */
  @Input() hasTraveller = false;
  @Input() langOpt = localize(internationalSearchTexts);
  @Input() needsBookRight = true;
  /** Lets the user pick one end of the trip that is marked `isSelectInfo`. */
  @Input() pickCity: (isFrom: boolean) => Promise<unknown> = (isFrom) => this.pickInOverlay(isFrom);
  @Output() readonly addPassengers = new EventEmitter<void>();

  searchInterFlightModel?: InternationalFlightSearchModel;

  protected readonly voyage = FlightVoyageType;
  protected readonly maxTrips = 6;
  protected readonly service = inject(InternationalFlightService);
  private readonly flightService = inject(FlightService);
  private readonly openPage = injectOpenPage();
  private readonly pageScope = inject(PageScope);
  private readonly tmcService = inject(TmcService);
  private readonly search = new Submission();

  constructor() {
    injectQuery()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.service.movePastDates());
    this.service
      .getSearchModelSource()
      .pipe(takeUntilDestroyed())
      .subscribe((model) => (this.searchInterFlightModel = model));
  }

  onTripsSegmentChanged(type: FlightVoyageType): void {
    if (type === this.searchInterFlightModel?.voyageType) return;
    if (type === FlightVoyageType.OneWay) this.service.initOneWaySearModel();
    else if (type === FlightVoyageType.GoBack) this.service.initGoBackSearchModel();
    else this.service.initMultiTripSearchModel();
  }

  async onSelectInterCity(isFrom: boolean, trip: InternationalFlightTrip): Promise<void> {
    if (this.isLocked) return;
    for (const other of this.searchInterFlightModel?.trips ?? []) other.isSelectInfo = other === trip;
    await this.pickCity(isFrom);
  }

  onSwapInterCity(trip: InternationalFlightTrip): void {
    if (!trip.fromCity || !trip.toCity) return;
    [trip.fromCity, trip.toCity] = [trip.toCity, trip.fromCity];
    this.service.setSearchModelSource();
  }

  async onSelectInterFlyDate(isGo: boolean, trip: InternationalFlightTrip): Promise<void> {
    if (!this.isLocked) await this.service.onSelectFlyDate(isGo, trip);
  }

  onRemoveTrip(model: InternationalFlightSearchModel, trip: InternationalFlightTrip): void {
    this.service.setSearchModelSource({ ...model, trips: model.trips.filter(({ id }) => id !== trip.id) });
  }

  onCabinChanged(model: InternationalFlightSearchModel, type: InternationalCabinType): void {
    Object.assign(
      model.cabin,
      model.cabins.find(({ value }) => value === type),
    );
  }

  searchInterFlight({ voyageType, trips: [first] }: InternationalFlightSearchModel): Promise<void> {
    return this.search.run(async () => {
      if (this.needsBookRight && !(await this.pageScope.keep(this.tmcService.hasBookRight('international-flight')))) {
        await AppHelper.alert(localize(flightSearchTexts).noBookRight);
      } else if (voyageType !== FlightVoyageType.MultiCity && isMainland(first.fromCity) && isMainland(first.toCity)) {
        AppHelper.toast(this.langOpt.onlyMainland, 1500, 'middle');
      } else if (this.service.checkTripsComplete()) {
        this.service.flightListResult = undefined;
        await this.openPage('international-flight-list');
      }
    });
  }

  protected nameOf(city?: TrafficlineEntity): string {
    return shortAirportName(city?.Nickname);
  }

  private async pickInOverlay(isFrom: boolean): Promise<void> {
    const pick = await this.flightService.onSelectCity({ isShowPage: true, isFrom, isDomestic: false });
    if (pick) this.service.onCitySelected(pick.city, isFrom);
  }
}
