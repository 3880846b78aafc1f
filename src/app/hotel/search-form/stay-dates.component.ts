import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SearchDayTexts } from '@app/shared/calendar/search-day/search-day.base';
import { SearchDayComponent } from '@app/shared/calendar/search-day/search-day.component';
import { Stay } from '../rules/stay';

/** Check-in and check-out on a search form, with the nights between them. */
@Component({
  selector: 'app-stay-dates',
  template: `
    <div class="stay is-wide" [class.has-nights-below]="hasNightsBelow">
      <app-search-day-comp
        [day]="stay.checkInDate"
        [isCheckIn]="true"
        [isAbroad]="isAbroad"
        [langOpt]="langOpt.days"
        (click)="pick.emit(true)"
      />
      @if (nights) {
        <span class="ui-tag nights">{{ langOpt.nights(nights) }}</span>
      }
      <app-search-day-comp
        [day]="stay.checkOutDate"
        [isCheckOut]="true"
        [isAbroad]="isAbroad"
        [langOpt]="langOpt.days"
        (click)="pick.emit(false)"
      />
    </div>
  `,
  styleUrl: './stay.scss',
  imports: [SearchDayComponent],
})
export class StayDatesComponent {
  @Input({ required: true }) stay!: Stay;
  @Input({ required: true }) langOpt!: { days: SearchDayTexts; nights: (count: number) => string };
  @Input() nights = 0;
  @Input() hasNightsBelow = false;
  @Input() isAbroad = false;
  /** True for the check-in. */
  @Output() readonly pick = new EventEmitter<boolean>();
}
