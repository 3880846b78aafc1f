import { Component, EventEmitter, Input, Output } from '@angular/core';
import airplane from '@icons/airplane.svg';
import { addIcons } from '@app/core/icons';
import { ListToolbarComponent } from '@app/shared/components/list-toolbar/list-toolbar.component';
import { SearchFlightModel } from '../../models/flight-search.models';
import { flightListTexts } from './flight-list.texts';

addIcons({ airplane });

/** The title of a flight list. */
@Component({
  selector: 'app-flight-list-toolbar',
  template: `
    <app-list-toolbar
      swapIcon="airplane"
      [langOpt]="langOpt"
      [from]="search.fromCity?.CityName"
      [to]="search.toCity?.CityName"
      [isFromLocked]="!!search.isLocked"
      [isToLocked]="!!search.isLocked"
      [isReadOnly]="isReadOnly"
      [canAddPassenger]="passengerCount !== undefined"
      [passengerCount]="passengerCount"
      (selectCity)="selectCity.emit($event)"
      (swapCities)="swapCities.emit()"
      (selectPassenger)="selectPassenger.emit()"
    />
  `,
  imports: [ListToolbarComponent],
})
export class FlightListToolbarComponent {
  @Input() langOpt = flightListTexts.chinese;
  @Input() search = new SearchFlightModel();
  @Input() isReadOnly = false;
  /** Without it there is no button to add passengers. */
  @Input() passengerCount?: number;
  /** True for the city of departure. */
  @Output() readonly selectCity = new EventEmitter<boolean>();
  @Output() readonly swapCities = new EventEmitter<void>();
  @Output() readonly selectPassenger = new EventEmitter<void>();
}
