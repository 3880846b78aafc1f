import { Component, ElementRef, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { listOrEmpty } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { LanguageHelper } from '@app/core/language/language-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import { HotelCityEntity } from '@app/hotel/hotel.models';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { pointAt } from '@app/shared/point-at';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { TextRowComponent } from '@app/tmc/components/form-rows/text-row.component';
import { CountryChoice, SelectCountryComponent } from '@app/tmc/components/select-country/select-country.component';
import { DateRowComponent } from '../components/date-row.component';
import { TicksRowComponent } from '../components/ticks-row.component';
import { DemandSearchComponent } from './demand-search.component';
import { DemandRow, DemandSheet } from './demand-sheet';
import { DemandService } from './demand.service';

/** The rows of a demand, and its button. Projected content is shown above the rows. */
@Component({
  selector: 'app-demand-sheet',
  templateUrl: './demand-sheet.component.html',
  styleUrl: './demand-sheet.component.scss',
  imports: [
    PAGE_CONTROLS,
    ChoiceRowComponent,
    DateRowComponent,
    IonRadio,
    IonRadioGroup,
    PickerRowComponent,
    TextRowComponent,
    TicksRowComponent,
  ],
})
export class DemandSheetComponent {
  @Input({ required: true }) sheet = new DemandSheet({ rows: [], checks: [] });
  /** The button was tapped, and the demand has passed its checks. */
  @Output() readonly passed = new EventEmitter<void>();

  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly demandService = inject(DemandService);
  private readonly overlays = inject(Overlays);
  private readonly pageScope = inject(PageScope);
  private readonly picking = new Submission();
  private readonly placesLoad = new LatestRequest();

  protected ticked({ field }: DemandRow): string[] | undefined {
    const value = this.sheet.model[field];
    return Array.isArray(value) ? value : undefined;
  }

  protected chosenPlace({ field }: DemandRow) {
    return this.sheet.places.find(({ label }) => label === this.sheet.text(field))?.value;
  }

  protected countryText({ field, codeField }: DemandRow): string {
    const code = this.sheet.text(codeField);
    return this.sheet.text(field) + (code && `(${code})`);
  }

  protected onSelectCity(row: DemandRow): Promise<void> {
    const { sheet } = this;
    return this.picking.run(async () => {
      const dataSource = await this.pageScope.keep(this.demandService.getCities());
      // The list is empty only if the request has failed.
      if (!dataSource.length) throw new Error(LanguageHelper.getApiExceptionTip());
      const city: HotelCityEntity | undefined = await this.overlays.openModal(DemandSearchComponent, {
        dataSource,
        heading: row.label,
      });
      if (!city) return;
      sheet.choose(row, city);
      void this.offerPlacesOf(city, sheet);
    });
  }

  protected async onSelectCountry(row: DemandRow): Promise<void> {
    const choice: CountryChoice | undefined = await this.overlays.openModal(SelectCountryComponent, {
      title: row.label,
    });
    if (choice?.selectedItem) this.sheet.choose(row, choice.selectedItem);
  }

  protected async onSubmit(): Promise<void> {
    const fault = this.sheet.firstFault();
    if (!fault) return this.passed.emit();
    const [field, message] = fault;
    await AppHelper.alert(message);
    void pointAt(this.host.querySelector(`[data-field="${field}"]`));
  }

  private async offerPlacesOf(city: HotelCityEntity, sheet: DemandSheet): Promise<void> {
    const kind = sheet.placeRow?.places;
    if (!kind) return;
    sheet.offerPlaces([]);
    await this.placesLoad.run(
      () => listOrEmpty(kind === 'airports' ? this.demandService.getAirports() : this.demandService.getStations()),
      (all) => {
        const places = all.filter(({ CityCode }) => String(CityCode) === String(city.Code));
        // If the city has none, a place that the user has typed during the request stays.
        if (places.length) sheet.offerPlaces(places);
      },
    );
  }
}
