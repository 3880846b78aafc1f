import { Component, OnChanges } from '@angular/core';
import { FilterTicksComponent } from '@app/flight/components/fly-filter/filter-ticks.component';
import { FilterChoice } from '../../international-flight.models';
import { FilterPanel } from './filter-panel';

@Component({
  selector: 'app-direct-fly',
  template: `<app-filter-ticks [anyText]="langOpt.all" [options]="choices" [(isRestricted)]="condition.isDirectFly" />`,
  imports: [FilterTicksComponent],
})
export class DirectFlyComponent extends FilterPanel implements OnChanges {
  protected choices: FilterChoice[] = [];

  ngOnChanges(): void {
    this.choices = [{ label: this.langOpt.NonStopOnly, isChecked: this.condition.isDirectFly }];
  }
}

@Component({
  selector: 'app-air-company',
  template: `
    <app-filter-ticks
      [anyText]="langOpt.all"
      [options]="condition.airComponies"
      [isRestricted]="hasTick(condition.airComponies)"
    />
  `,
  imports: [FilterTicksComponent],
})
export class AirCompanyComponent extends FilterPanel {}

@Component({
  selector: 'app-takeoff-landing-airport',
  template: `
    <app-filter-ticks
      [heading]="langOpt.Departure"
      [anyText]="langOpt.all"
      [options]="condition.fromAirports"
      [isRestricted]="hasTick(condition.fromAirports)"
    />
    <app-filter-ticks
      [heading]="langOpt.Arrival"
      [anyText]="langOpt.all"
      [options]="condition.toAirports"
      [isRestricted]="hasTick(condition.toAirports)"
    />
  `,
  imports: [FilterTicksComponent],
})
export class TakeoffLandingAirportComponent extends FilterPanel {}
