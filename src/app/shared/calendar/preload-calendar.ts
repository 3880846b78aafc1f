import { inject } from '@angular/core';
import { Timers } from '@app/core/async/timers';
import { CalendarService } from './calendar.service';

const PAGE_TRANSITION_MS = 600;

/** Loads the calendar's code and the holidays after the page transition. Call it in a component's constructor. */
export function preloadCalendar(): void {
  const calendarService = inject(CalendarService);
  new Timers().after(PAGE_TRANSITION_MS, () => calendarService.preload());
}
