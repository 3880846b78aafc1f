import { Component, EventEmitter, Injector, Input, OnChanges, Output, Type, inject } from '@angular/core';
import trashOutline from '@icons/trash-outline.svg';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { addIcons } from '@app/core/icons';
import { Overlays } from '@app/core/overlay/overlays';
import { PageScope } from '@app/core/routing/page-scope';
import { SelectItem } from '@app/shared/components/select/select.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { DateRowComponent } from '../../components/date-row.component';
import { TicksRowComponent } from '../../components/ticks-row.component';
import { TravelCityEntity, TravelFormTripEntity } from '../../travel.models';
import { tripTexts } from './add-apply.texts';
import { TravelSelectCityComponent, TravelSelectCityEnComponent } from './select-city.component';
import {
  CityList,
  RegionTypeItem,
  datedTrip,
  getNumberOfDays,
  hasHotelTool,
  setCities,
  toolOptions,
} from './trip-rules';

addIcons({ trashOutline });

const imports = [PAGE_CONTROLS, ChoiceRowComponent, DateRowComponent, PickerRowComponent, TicksRowComponent];

/** One trip of an application, edited in place. */
@Component({
  selector: 'app-add-stroke',
  templateUrl: './add-stroke.component.html',
  styleUrl: './add-stroke.component.scss',
  imports,
})
export class AddStrokeComponent implements OnChanges {
  @Input({ required: true }) trip: TravelFormTripEntity = {};
  @Input() index = 0;
  @Input() enable = false;
  @Input() pass = false;
  @Input() regionTypes: RegionTypeItem[] = [];
  @Input() TravelApprovalContent?: string;
  @Input() domestic = false;
  @Input() international = false;
  @Input() travelFromId?: string;
  @Output() readonly remove = new EventEmitter<TravelFormTripEntity>();

  protected readonly langOpt = tripTexts.chinese;
  protected readonly cityPicker: Type<TravelSelectCityComponent> = TravelSelectCityComponent;
  protected tripTypes: SelectItem[] = [];
  protected vmRegionTypes: RegionTypeItem[] = [];
  private readonly overlays = inject(Overlays);
  private readonly injector = inject(Injector);
  private readonly pageScope = inject(PageScope);
  private readonly reserving = new Submission();

  protected get isShowCheckInCity(): boolean {
    return hasHotelTool(this.trip);
  }

  protected get dated(): TravelFormTripEntity {
    return datedTrip(this.trip);
  }

  ngOnChanges(): void {
    this.tripTypes = [
      ...(this.domestic ? [{ value: 'Domestic', label: this.langOpt.domestic }] : []),
      ...(this.international ? [{ value: 'International', label: this.langOpt.international }] : []),
    ];
    this.offerTools();
  }

  protected getRegionTypes(type: string): void {
    if (type === this.trip.TripType) return;
    this.trip.TripType = type;
    this.trip.travelTools = [];
    this.offerTools();
  }

  protected onDate(field: 'StartDate' | 'EndDate', day: string): void {
    // Stores both days. The user has seen the default of the other day, and it must not change at midnight.
    const { StartDate, EndDate } = this.dated;
    Object.assign(this.trip, { StartDate, EndDate, [field]: day });
    this.trip.Day = getNumberOfDays(this.dated) ?? this.trip.Day;
  }

  protected async onStartingCity(): Promise<void> {
    const city = await this.pickCities<TravelCityEntity>(this.langOpt.from);
    if (!city) return;
    this.trip.FromCityCode = city.Code;
    this.trip.FromCityName = `${city.Name ?? ''}(${city.Country?.Name ?? ''})`;
  }

  protected async onSelectCity(list: CityList, label: string): Promise<void> {
    const cities = await this.pickCities<TravelCityEntity[]>(label, { isMulti: false, selectedCitys: this.trip[list] });
    if (cities) setCities(this.trip, list, cities);
  }

  protected async onDelete(): Promise<void> {
    if (await AppHelper.alert('确定删除该行程吗?', true, '确定', '取消')) this.remove.emit(this.trip);
  }

  protected getTravelTools(tool: string): string {
    return this.regionTypes.find(({ value }) => value === tool)?.label ?? '';
  }

  protected goReserve(tool: string): Promise<void> {
    return this.reserving.run(async () => {
      // Loaded on demand, because it contains the services of all products, which an applicant does not need.
      const { TripReservation } = await this.pageScope.keepWithLoading(import('./trip-reservation'));
      await this.injector.get(TripReservation).goReserve(tool, this.trip, this.travelFromId);
    });
  }

  private offerTools(): void {
    this.vmRegionTypes = toolOptions(this.trip, this.regionTypes, this.TravelApprovalContent);
  }

  private pickCities<Result>(label: string, mode: Partial<TravelSelectCityComponent> = {}) {
    return this.overlays.openModal<TravelSelectCityComponent, Result>(
      this.cityPicker,
      { tripType: this.trip.TripType, ...mode },
      { htmlAttributes: { 'aria-label': label } },
    );
  }
}

@Component({
  selector: 'app-add-stroke_en',
  templateUrl: './add-stroke.component.html',
  styleUrl: './add-stroke.component.scss',
  imports,
})
export class AddStrokeEnComponent extends AddStrokeComponent {
  protected override readonly langOpt = tripTexts.english;
  protected override readonly cityPicker = TravelSelectCityEnComponent;
}
