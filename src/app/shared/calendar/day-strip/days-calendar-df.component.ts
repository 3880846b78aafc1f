import { Component, Input, OnChanges } from '@angular/core';
import { PAGE_CONTROLS } from '../../page-controls';
import { DayModel } from '../calendar.models';
import { DaysCalendarBaseComponent } from './days-calendar.base';

/** The day strip of the default style; while a ticket is changed it can be limited or locked. */
@Component({
  selector: 'app-days-calendar-df',
  templateUrl: './days-calendar.component.html',
  styleUrl: './days-calendar.component.scss',
  imports: [PAGE_CONTROLS],
})
export class DaysCalendarDfComponent extends DaysCalendarBaseComponent implements OnChanges {
  @Input() override disabled = false;
  /** Days that begin at this time or later are disabled: a plain date disables its day, a date with a time does not. */
  @Input() endDate = '';

  override readonly isDateFirst = true;

  ngOnChanges(): void {
    this.limitDays();
  }

  override dateText(day: DayModel): string {
    return super.dateText(day).replace('-', '.');
  }

  protected override limitDays(): void {
    const end = this.endDate ? this.calendarService.getMoment(0, this.endDate).unix() : Infinity;
    this.days.forEach((day) => (day.enabled = day.timeStamp < end));
  }
}
