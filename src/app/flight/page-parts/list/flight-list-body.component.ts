import { Component, Input, TemplateRef } from '@angular/core';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { FlightColumnComponent } from './flight-column.component';
import type { FlightOffersBasePage } from './flight-offers.base';

type ListPage = Pick<
  FlightOffersBasePage,
  | 'langOpt'
  | 'list'
  | 'openingFlight'
  | 'activeTab'
  | 'filterConditionIsFiltered'
  | 'timeOrdM2N'
  | 'priceOrderL2H'
  | 'goToFlightCabinsDetails'
  | 'doRefresh'
  | 'onFilter'
  | 'onTimeOrder'
  | 'onPriceOrder'
>;

/** The content of a page with one flight list: the flights, and the bar that filters and sorts them. */
@Component({
  selector: 'app-flight-list-body',
  template: `
    <app-flight-column
      [column]="page.list"
      [langOpt]="page.langOpt"
      [row]="row"
      [openingFlight]="page.openingFlight"
      (open)="page.goToFlightCabinsDetails($event)"
      (refresh)="page.doRefresh(true, false)"
      (retry)="page.doRefresh(true, true)"
    >
      <ng-content />
    </app-flight-column>
    <app-sort-bar
      [hasArrows]="hasArrows"
      [langOpt]="page.langOpt"
      [activeTab]="page.activeTab"
      [isFiltered]="page.filterConditionIsFiltered"
      [isEarlyFirst]="page.timeOrdM2N"
      [isCheapFirst]="page.priceOrderL2H"
      (filter)="page.onFilter()"
      (timeOrder)="page.onTimeOrder()"
      (priceOrder)="page.onPriceOrder()"
    />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
  imports: [FlightColumnComponent, SortBarComponent],
})
export class FlightListBodyComponent {
  @Input({ required: true }) page!: ListPage;
  @Input({ required: true }) row!: TemplateRef<unknown>;
  @Input() hasArrows = false;
}
