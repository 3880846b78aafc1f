import { FlightHotelTrainType } from '../product-type';

export const DATE_FORMAT = 'YYYY-MM-DD';

/** The purpose for which a date is picked. */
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

/** A day, created by `CalendarService`. The page that shows it sets the fields of the selection (`selected` and below). */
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
  /** Unix time in seconds. The day begins at midnight in the phone's time zone. */
  timeStamp: number;
  enabled: boolean;
  isToday?: boolean;
  color?: 'primary';
  lunarInfo?: LunarInfo;
  /** The lunar day name, or the name of a holiday. */
  bottomDesc?: string;
  descColor?: 'medium' | 'danger';
  dayoff?: boolean;
  /** The day belongs to the previous month and fills up the first week row. */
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
  /** The arrival time of the outbound trip. A return, a check-out or an international flight cannot be earlier. */
  goArrivalTime?: string;
  /** Selected when the calendar opens. */
  beginDate?: string;
  /** The end of the range that is selected when the calendar opens. For an outbound train, the last selectable day. */
  endDate?: string;
  title?: string;
  disabledSelectDateReason?: string;
  isEnableSelectAllDate?: boolean;
  /** For hotel guests who arrive after midnight. */
  isCanSelectYesterday?: boolean;
}
