import { Component, EventEmitter, Input, Output } from '@angular/core';
import airplane from '@icons/airplane.svg';
import caretDown from '@icons/caret-down.svg';
import personAddOutline from '@icons/person-add-outline.svg';
import { Timers } from '@app/core/async/timers';
import { addIcons } from '@app/core/icons';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SearchFlightModel } from '../../../models/flight-search.models';
import { flightListTexts } from '../flight-list.texts';

const SPIN_MS = 200;

/** The title of a flight list: its two cities, which can be changed and swapped unless the search is locked. */
@Component({
  selector: 'app-flight-list-toolbar',
  templateUrl: './flight-list-toolbar.component.html',
  styleUrl: './flight-list-toolbar.component.scss',
  imports: [PAGE_CONTROLS],
})
export class FlightListToolbarComponent {
  @Input() texts = flightListTexts.chinese;
  @Input() search = new SearchFlightModel();
  @Input() isReadOnly = false;
  /** Without it there is no button to add passengers. */
  @Input() passengerCount?: number;
  /** True for the city of departure. */
  @Output() readonly selectCity = new EventEmitter<boolean>();
  @Output() readonly swapCities = new EventEmitter<void>();
  @Output() readonly selectPassenger = new EventEmitter<void>();

  protected isRotatingIcon = false;
  private readonly timers = new Timers();

  constructor() {
    addIcons({ airplane, caretDown, personAddOutline });
  }

  protected onSwap(): void {
    if (this.isRotatingIcon) return;
    this.isRotatingIcon = true;
    this.timers.after(SPIN_MS, () => (this.isRotatingIcon = false));
    this.swapCities.emit();
  }
}
