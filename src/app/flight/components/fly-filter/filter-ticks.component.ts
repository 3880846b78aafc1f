import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { FlightFilterOption } from '../../models/flight-filter.models';
import { FilterChoiceComponent, UNLIMITED } from './filter-choice.component';

/** A panel of checkboxes that change the given options directly. The line above them clears all. */
@Component({
  selector: 'app-filter-ticks',
  templateUrl: './filter-ticks.component.html',
  styleUrl: './filter-panel.scss',
  imports: [FilterChoiceComponent, IonCheckbox],
})
export class FilterTicksComponent {
  @Input() heading = '';
  @Input() anyText = '';
  @Input() options: FlightFilterOption[] = [];
  @Input() isAirlines = false;
  @Input() isRestricted = false;
  @Output() readonly isRestrictedChange = new EventEmitter<boolean>();
  protected readonly unlimited = UNLIMITED;

  onTick(option: FlightFilterOption, isChecked: boolean): void {
    option.isChecked = isChecked;
    this.isRestrictedChange.emit(this.options.some((other) => other.isChecked));
  }

  onReset(): void {
    for (const option of this.options) option.isChecked = false;
    this.isRestrictedChange.emit(false);
  }
}
