import { Component } from '@angular/core';
import calendarOutline from '@icons/calendar-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { SearchDayBaseComponent } from './search-day.base';

addIcons({ calendarOutline });

/** The date block with a calendar sign and the day of the month in large type. */
@Component({
  selector: 'app-search-day-comp',
  template: `
    <button type="button">
      <ion-icon name="calendar-outline" aria-hidden="true" />
      <b>{{ dayNumber }}</b>
      <span class="lines"
        ><span>{{ caption }}</span
        ><span>{{ yearMonth }}</span></span
      >
    </button>
  `,
  styleUrl: './search-day.component.scss',
  imports: [IonIcon],
})
export class SearchDayComponent extends SearchDayBaseComponent {
  protected dateText(date: string): string {
    return date;
  }
}
