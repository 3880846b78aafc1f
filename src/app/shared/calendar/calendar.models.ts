import { FlightHotelTrainType } from '../product-type';

export const DATE_FORMAT = 'YYYY-MM-DD';

/** What a date is picked for. */
export enum TripType {
  departureTrip = 'departureTrip',
  returnTrip = 'returnTrip',
  checkIn = 'checkIn',
  checkOut = 'checkOut',
}

export interface LunarInfo {
  year: number;
  month: number;
  day: number;
  lunarDayName: string;
}

/** A day, from `CalendarService`. The screen that shows it marks picks in the lower fields. */
export interface DayModel {
  /** "YYYY-MM-DD" */
  date: string;
  /** The day of the month, without a leading zero. */
  day: string;
  /** `day`, or the word for today. */
  displayName: string;
  /** 0 is Sunday. */
  dayOfWeek: number;
  dayOfWeekName: string;
  /** Seconds, by the phone's clock. */
  timeStamp: number;
  enabled: boolean;
  isToday?: boolean;
  color?: 'primary';
  lunarInfo?: LunarInfo;
  /** The lunar day name, or the name of a holiday. */
  bottomDesc?: string;
  descColor?: 'medium' | 'danger';
  dayoff?: boolean;
  /** Fills the first week row of the month after its own. */
  isLastMonthDay?: boolean;

  selected?: boolean;
  firstSelected?: boolean;
  lastSelected?: boolean;
  isBetweenDays?: boolean;
  topDesc?: string;
  hasToolTip?: boolean;
  toolTipMsg?: string;
  toolTipPos?: 'center' | 'start' | 'end';
}

export interface MonthModel {
  /** "YYYY-MM" */
  yearMonth: string;
  dayList: DayModel[];
}

export interface HolidayEntity {
  Date: string;
  Name?: string;
}

export interface CalendarOptions {
  forType?: FlightHotelTrainType;
  tripType?: TripType;
  /** Pick a range of two days. */
  isMulti?: boolean;
  /** The arrival of the outbound trip: the first day for a return, a check-out or an international flight. */
  goArrivalTime?: string;
  /** Shown as picked on opening. */
  beginDate?: string;
  /** The end of the range shown on opening; for an outbound train, the last day that may be picked. */
  endDate?: string;
  title?: string;
  disabledSelectDateReason?: string;
  isEnableSelectAllDate?: boolean;
  /** For hotel guests who arrive after midnight. */
  isCanSelectYesterday?: boolean;
}
