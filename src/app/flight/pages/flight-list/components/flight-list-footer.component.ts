import { Component, EventEmitter, Input, Output } from '@angular/core';
import arrowDownOutline from '@icons/arrow-down-outline.svg';
import arrowUpOutline from '@icons/arrow-up-outline.svg';
import funnelOutline from '@icons/funnel-outline.svg';
import logoYen from '@icons/logo-yen.svg';
import timeOutline from '@icons/time-outline.svg';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { flightListTexts } from '../flight-list.texts';

export type FlightListTab = 'none' | 'filter' | 'time' | 'price';

/** The filter and sort bar at the foot of a flight list. */
@Component({
  selector: 'app-flight-list-footer',
  templateUrl: './flight-list-footer.component.html',
  imports: [PAGE_CONTROLS],
})
export class FlightListFooterComponent {
  @Input() texts = flightListTexts.chinese;
  @Input() activeTab: FlightListTab = 'none';
  @Input() isFiltered = false;
  @Input() isEarlyFirst = false;
  @Input() isCheapFirst = false;
  /** Tells the direction of a sort by an arrow, where its words would not fit. */
  @Input() hasArrows = false;
  @Output() readonly filter = new EventEmitter<void>();
  @Output() readonly timeOrder = new EventEmitter<void>();
  @Output() readonly priceOrder = new EventEmitter<void>();

  constructor() {
    addIcons({ arrowDownOutline, arrowUpOutline, funnelOutline, logoYen, timeOutline });
  }
}
