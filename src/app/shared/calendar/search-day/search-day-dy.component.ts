import { Component } from '@angular/core';
import { SearchDayBaseComponent } from './search-day.base';

/** The date block of the flight status search: the whole date and its week day on one line. */
@Component({
  selector: 'app-search-day-dy-comp',
  template: `
    <button type="button">
      <span class="line"
        ><b class="date">{{ yearMonth }}</b
        ><span>{{ dayDesc }}</span></span
      >
    </button>
  `,
  styleUrl: './search-day.component.scss',
})
export class SearchDayDyComponent extends SearchDayBaseComponent {
  override get dayDesc(): string {
    return super.dayDesc.replace('周', '星期');
  }

  protected dateText(date: string): string {
    return this.calendarTexts.longDate(date);
  }
}
