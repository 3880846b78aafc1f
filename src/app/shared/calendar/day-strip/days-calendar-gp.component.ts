import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '../../page-controls';
import { calendarTexts } from '../calendar.texts';
import { DaysCalendarBaseComponent } from './days-calendar.base';

/** The day strip of the GP flight list, whose calendar button always has its label. */
@Component({
  selector: 'app-days-calendar-gp',
  templateUrl: './days-calendar.component.html',
  styleUrl: './days-calendar.component.scss',
  imports: [PAGE_CONTROLS],
})
export class DaysCalendarGpComponent extends DaysCalendarBaseComponent {
  override get calendarLabel(): string {
    return calendarTexts.chinese.calendar;
  }
}
