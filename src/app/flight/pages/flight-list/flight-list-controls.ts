import { DaysCalendarComponent } from '@app/shared/calendar/day-strip/days-calendar.component';
import { FlightColumnComponent } from '../../list-page/flight-column.component';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { FlightListToolbarComponent } from '../../list-page/flight-list-toolbar.component';

// The template compiler imports a listed component from the file that the page names.
export { DaysCalendarComponent, FlightColumnComponent, SortBarComponent, FlightListToolbarComponent };

/** What every flight list is made of. */
export const FLIGHT_LIST_CONTROLS = [
  DaysCalendarComponent,
  FlightColumnComponent,
  SortBarComponent,
  FlightListToolbarComponent,
] as const;
