import { Component, Input, inject } from '@angular/core';
import { copyOf } from '@app/core/api/nulls';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { IFilterCondition } from '../../international-flight.models';
import { InternationalFlightService } from '../../international-flight.service';
import { conditionFor, isTimeFiltered } from '../../rules/route-filter';
import { hasTick } from './filter-panel';
import { flightDialogTexts } from './flight-dialog.texts';
import { TakeoffTimeComponent } from './takeoff-time.component';
import { AirCompanyComponent, DirectFlyComponent, TakeoffLandingAirportComponent } from './tick-filters';

type Tab = 'NonStopOnly' | 'Airlines' | 'TakeTime' | 'takeoffland';

const TABS: { name: Tab; isSet: (condition: IFilterCondition) => boolean }[] = [
  { name: 'NonStopOnly', isSet: ({ isDirectFly }) => isDirectFly },
  { name: 'Airlines', isSet: ({ airComponies }) => hasTick(airComponies) },
  { name: 'TakeTime', isSet: isTimeFiltered },
  { name: 'takeoffland', isSet: ({ fromAirports, toAirports }) => hasTick(fromAirports) || hasTick(toAirports) },
];

/** The fare list's filter sheet. It edits a copy, which only "confirm" stores. */
@Component({
  selector: 'app-flight-dialog',
  templateUrl: './flight-dialog.component.html',
  styleUrl: './flight-dialog.component.scss',
  imports: [
    PAGE_CONTROLS,
    AirCompanyComponent,
    DirectFlyComponent,
    TakeoffLandingAirportComponent,
    TakeoffTimeComponent,
  ],
})
export class FlightDialogComponent {
  @Input() langOpt = flightDialogTexts.chinese;
  /** Called before the sheet slides away, so that the list need not wait for that. */
  @Input() confirmed?: () => void;
  tab: Tab = 'NonStopOnly';

  private readonly overlay = injectOwnOverlay();
  private readonly service = inject(InternationalFlightService);
  protected readonly tabs = TABS;
  protected condition = copyOf(this.service.getFilterCondition());

  onReset(): void {
    const { airComponies, fromAirports, toAirports } = this.condition;
    for (const choice of [...airComponies, ...fromAirports, ...toAirports]) choice.isChecked = false;
    this.condition = { ...conditionFor(), airComponies, fromAirports, toAirports };
  }

  dismiss(): Promise<void> {
    return this.overlay.close();
  }

  /** A filtered list is not sorted yet, so the sort marks are removed. */
  onSearch(): Promise<void> {
    this.service.setFilterConditionSource({ ...this.condition, price: 'none', time: 'none' });
    this.confirmed?.();
    return this.overlay.close();
  }
}
