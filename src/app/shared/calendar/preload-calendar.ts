import { inject } from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { CalendarService } from './calendar.service';

const PAGE_TRANSITION_MS = 600;

/** For the constructor of whatever leads to the calendar: fetches its code and the holidays once the page has come to rest. */
export function preloadCalendar(): void {
  const calendarService = inject(CalendarService);
  new Timers().after(PAGE_TRANSITION_MS, () => calendarService.preload());
}
