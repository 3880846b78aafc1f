import { Injectable, inject } from '@angular/core';
import dayjs, { ConfigType, Dayjs, OpUnitType } from 'dayjs/esm';
import { Observable, Subject } from 'rxjs';
import { NO_REDIRECT, injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { getAddDaysDate, getOfferDate } from '@app/core/app-helper/dates';
import { SharedRequest } from '@app/core/async/shared-request';
import { LanguageHelper } from '@app/core/language/language-helper';
import { Overlays } from '@app/core/overlay/overlays';
import { CalendarOptions, DATE_FORMAT, DayModel, HolidayEntity, MonthModel } from './calendar.models';
import { asOfNow, dayOf, markHolidays, monthGrid, weekDayName } from './days';

const loadPage = () => import('./calendar-page/tmc-calendar.component').then((m) => m.TmcCalendarComponent);

/** Builds days and months, opens the calendar, and tells the day strips which day is being searched. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly requests = injectRequests();
  private readonly overlays = inject(Overlays);
  private readonly selectedDays = new Subject<DayModel[]>();
  private readonly builtMonths = new Map<string, DayModel[]>();
  private readonly monthsAwaitingHolidays = new Map<string, MonthModel>();
  private readonly holidays = new SharedRequest(() => this.loadHolidays(), { cache: (list) => list.length > 0 });

  /** Resolves with undefined or up to two days. A caller that needs a range must check that there are two. */
  openCalendar(options: CalendarOptions): Promise<DayModel[] | undefined> {
    return this.overlays.openModal(loadPage(), { options });
  }

  /** Loads the calendar's code and the holidays in advance. If that fails, opening the calendar loads them again. */
  preload(): void {
    Promise.all([loadPage(), this.getHolidays()]).catch(() => undefined);
  }

  /** A copy of a month (1 to 12) that the caller may change. Days off are marked in it when the holidays are loaded. */
  generateYearNthMonthCalendar(year: number, month: number, isAbroad = false): MonthModel {
    const yearMonth = `${year}-${String(month).padStart(2, '0')}`;
    const days =
      this.builtMonths.get(yearMonth) ??
      monthGrid(year, month).map(({ date, isFilling }) => ({ ...dayOf(date), isLastMonthDay: isFilling }));
    this.builtMonths.set(yearMonth, days);

    const copy = { yearMonth, dayList: days.map((day) => asOfNow(day, isAbroad)) };
    const holidays = this.holidays.peek();
    if (holidays) return this.initDaysDayOff(copy, holidays);
    this.monthsAwaitingHolidays.set(yearMonth, copy);
    // The calendar also works without holidays.
    this.getHolidays().catch(() => undefined);
    return copy;
  }

  generateDayModel(date: Dayjs): DayModel {
    return dayOf(date);
  }

  generateDayModelByDate(date: string): DayModel {
    return dayOf(this.getMoment(0, date));
  }

  getHolidays(): Promise<HolidayEntity[]> {
    return this.holidays.get();
  }

  initDaysDayOff(month: MonthModel, holidays: HolidayEntity[]): MonthModel {
    markHolidays(month, holidays);
    return month;
  }

  /** Does not emit the current value: a subscriber only gets days that are published later. */
  getSelectedDaysSource(): Observable<DayModel[]> {
    return this.selectedDays.asObservable();
  }

  setSelectedDaysSource(days: DayModel[]): void {
    this.selectedDays.next(days);
  }

  /** The given date, or now, plus some days. A text without a time means midnight in the phone's time zone. */
  getMoment(addDays = 0, date: ConfigType = ''): Dayjs {
    const start = date ? dayjs(typeof date === 'string' ? AppHelper.getDate(date) : date) : dayjs();
    return start.add(addDays, 'day');
  }

  getDayOfWeekNames(index: number, isShort = true): string {
    return weekDayName(index, isShort);
  }

  /** Also writes the week day into the record. */
  getWeekName(day: DayModel): string {
    day.dayOfWeek = this.getMoment(0, day.date).day();
    day.dayOfWeekName = weekDayName(day.dayOfWeek);
    return day.dayOfWeekName;
  }

  getDescOfDay(day: DayModel): string {
    return this.getDescOfDate(day.date);
  }

  /** The word for today, else the short name of the week day. */
  getDescOfDate(date: string, isAbroad = false): string {
    return date === getOfferDate(isAbroad) ? LanguageHelper.getTodayTip() : weekDayName(this.getMoment(0, date).day());
  }

  getNowDate(): string {
    return getAddDaysDate();
  }

  /** The time of a date with time; any other text comes back as it is. */
  getHHmm(text = ''): string {
    return /[T ](\d\d?:\d\d)/.exec(text)?.[1] ?? text;
  }

  /** Formats a date so that the platform's `Date` can parse it: iOS needs slashes. */
  getFormatedDate(text: string): string {
    if (!text) return text;
    const datePattern = AppHelper.isIos() ? 'YYYY/MM/DD' : DATE_FORMAT;
    return this.getMoment(0, text).format(text.length > DATE_FORMAT.length ? `${datePattern} HH:mm:ss` : datePattern);
  }

  /** `a` minus `b` in whole units. */
  diff(a: ConfigType, b: ConfigType, unit: OpUnitType): number {
    return dayjs(a).diff(b, unit);
  }

  private async loadHolidays(): Promise<HolidayEntity[]> {
    const answer = await this.requests.data<HolidayEntity[] | null>(
      'ApiHomeUrl-Home-GetCalendar',
      { beginDate: dayjs().startOf('year').format(DATE_FORMAT) },
      { Timeout: 5000, ...NO_REDIRECT },
      { isForAnyUser: true },
    );
    if (!Array.isArray(answer) || !answer.length) return [];
    this.monthsAwaitingHolidays.forEach((month) => markHolidays(month, answer));
    this.monthsAwaitingHolidays.clear();
    return answer;
  }
}
