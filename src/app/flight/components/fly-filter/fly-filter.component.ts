import { Component, Input, OnInit, inject } from '@angular/core';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { StaffService } from '@app/tmc/staff.service';
import { FlightFilterCondition, FlightFilterOption } from '../../models/flight-filter.models';
import { FilterChoiceComponent, UNLIMITED } from './filter-choice.component';
import { FilterTicksComponent } from './filter-ticks.component';
import { FlyFilterTexts, flyFilterTexts } from './fly-filter.texts';

type Panel = keyof FlightFilterCondition['userOps'];

const TABS: { panel: Panel; label: keyof FlyFilterTexts; isHidden?: boolean }[] = [
  { panel: 'timespanOp', label: 'TakeTime' },
  { panel: 'airCompanyOp', label: 'Airlines' },
  { panel: 'fromAirportOp', label: 'Departure' },
  { panel: 'toAirportOp', label: 'Arrival' },
  { panel: 'cabinOp', label: 'Cabins' },
  { panel: 'airTypeOp', label: 'Aircraft', isHidden: true },
];

const clock = (hour: number) => `${String(hour).padStart(2, '0')}:00`;
const TIME_SPANS = [6, 9, 12, 15, 18, 21].map((hour) => ({
  id: `${hour},${hour + 3}`,
  label: `${clock(hour)}-${clock(hour + 3)}`,
}));

/** The filter sheet of a flight list. It edits the page's copy of the condition, and only "confirm" applies it. */
@Component({
  selector: 'app-fly-filter',
  templateUrl: './fly-filter.component.html',
  styleUrl: './fly-filter.component.scss',
  imports: [PAGE_CONTROLS, IonToggle, FilterChoiceComponent, FilterTicksComponent],
})
export class FlyFilterComponent implements OnInit {
  @Input() filterCondition = FlightFilterCondition.init();
  @Input() langOpt = flyFilterTexts.chinese;
  /** Called before the sheet slides away, so that the list is ready behind it. */
  @Input() confirmed?: (condition: FlightFilterCondition) => void;
  tab: Panel = 'timespanOp';
  tabs = TABS.filter(({ isHidden }) => !isHidden);
  isSelfBookType = true;
  readonly timeSpans = TIME_SPANS;
  private readonly overlay = injectOwnOverlay();
  private readonly staffService = inject(StaffService);

  get timeSpan(): string {
    const { lower, upper } = this.filterCondition.takeOffTimeSpan;
    return Number(lower) > 0 || Number(upper) < 24 ? `${lower},${upper}` : UNLIMITED;
  }

  get cabin(): string | number {
    return this.filterCondition.cabins.find((option) => option.isChecked)?.id ?? UNLIMITED;
  }

  async ngOnInit(): Promise<void> {
    if (!this.filterCondition.cabins.length) this.tabs = this.tabs.filter(({ panel }) => panel !== 'cabinOp');
    this.isSelfBookType = await this.staffService.isSelfBookType(false).catch(() => false);
  }

  onTimeSpan(value: string | number): void {
    const [lower, upper] = value === UNLIMITED ? [0, 24] : String(value).split(',').map(Number);
    this.filterCondition.takeOffTimeSpan = { lower, upper };
    this.filterCondition.userOps.timespanOp = value !== UNLIMITED;
  }

  onCabin(id: string | number): void {
    for (const option of this.filterCondition.cabins) option.isChecked = Number(option.id) === Number(id);
    this.filterCondition.userOps.cabinOp = id !== UNLIMITED;
  }

  onReset(): void {
    const { airCompanies, fromAirports, toAirports, airTypes, cabins } = this.filterCondition;
    for (const option of [airCompanies, fromAirports, toAirports, airTypes, cabins].flat()) option.isChecked = false;
    const { onlyDirect, isAgreement, takeOffTimeSpan, userOps } = FlightFilterCondition.init();
    Object.assign(this.filterCondition, { onlyDirect, isAgreement, takeOffTimeSpan, userOps });
  }

  onConfirm(): Promise<void> {
    const { userOps, airCompanies, fromAirports, toAirports, airTypes, cabins } = this.filterCondition;
    const isTicked = (options: FlightFilterOption[]) => options.some(({ isChecked }) => isChecked);
    // After a change of day, no option is ticked, but `userOps` still has the old marks.
    Object.assign(userOps, {
      airCompanyOp: isTicked(airCompanies),
      fromAirportOp: isTicked(fromAirports),
      toAirportOp: isTicked(toAirports),
      airTypeOp: isTicked(airTypes),
      cabinOp: isTicked(cabins),
    });
    this.confirmed?.(this.filterCondition);
    return this.overlay.close();
  }
}
