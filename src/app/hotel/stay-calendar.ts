import { inject } from '@angular/core';
import { DayModel, TripType } from '@app/shared/calendar/calendar.models';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { FlightHotelTrainType } from '@app/shared/product-type';
import { Stay, hotelIsCanSelectYesterday } from './rules/stay';

export interface StayCalendarOptions {
  tripType?: TripType;
  title?: string;
}

/** Opens the calendar with a stay marked. Only a result of two days is a new stay. */
export function injectStayCalendar(
  forType = FlightHotelTrainType.Hotel,
): (stay: Stay, options?: StayCalendarOptions) => Promise<DayModel[] | undefined> {
  const calendarService = inject(CalendarService);
  return ({ checkInDate, checkOutDate }, { tripType = TripType.checkIn, title } = {}) =>
    calendarService.openCalendar({
      goArrivalTime: '',
      tripType,
      isMulti: true,
      // A getter: the calendar may stay open past midnight, or past six.
      get isCanSelectYesterday() {
        return hotelIsCanSelectYesterday(forType === FlightHotelTrainType.HotelInternational);
      },
      title: title || '请选择入离店日期',
      forType,
      beginDate: checkInDate,
      endDate: checkOutDate,
    });
}
