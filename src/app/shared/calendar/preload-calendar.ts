import { DestroyRef, inject } from '@angular/core';
import { CalendarModal, ShownDate } from './calendar-modal';

/** For the constructor of whatever leads to the calendar: gets it ready once the page has come to rest. */
export function preloadCalendar(shownDate: ShownDate = () => undefined): void {
  inject(CalendarModal).keepReady(shownDate, inject(DestroyRef));
}
