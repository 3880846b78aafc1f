import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '../../page-controls';
import { DaysCalendarBaseComponent } from './days-calendar.base';

/** The day strip of the flight and train lists. */
@Component({
  selector: 'app-days-calendar',
  templateUrl: './days-calendar.component.html',
  styleUrl: './days-calendar.component.scss',
  imports: [PAGE_CONTROLS],
})
export class DaysCalendarComponent extends DaysCalendarBaseComponent {}
