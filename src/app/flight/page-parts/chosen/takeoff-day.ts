import { CalendarService } from '@app/shared/calendar/calendar.service';
import { FlightSegmentEntity } from '../../models/flight.models';

/** The date and the name of the weekday. */
export function takeoffDayOf(flight: FlightSegmentEntity | undefined, calendarService: CalendarService): string {
  if (!flight?.TakeoffTime) return '';
  const { date, dayOfWeekName } = calendarService.generateDayModelByDate(flight.TakeoffTime);
  return `${date} ${dayOfWeekName}`;
}
