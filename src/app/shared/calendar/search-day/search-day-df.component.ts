import { Component } from '@angular/core';
import { SearchDayBaseComponent } from './search-day.base';

/** The date block of the default-style hotel search: month and day under a small caption. */
@Component({
  selector: 'app-search-day-comp-df',
  template: `
    <button type="button">
      <span class="lines"
        ><span>{{ caption }}</span
        ><b class="date">{{ yearMonth }}</b></span
      >
    </button>
  `,
  styleUrl: './search-day.component.scss',
})
export class SearchDayDfComponent extends SearchDayBaseComponent {
  protected dateText(date: string): string {
    return this.calendarTexts.shortDate(date);
  }
}
