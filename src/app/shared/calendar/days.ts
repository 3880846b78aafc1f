import dayjs, { Dayjs } from 'dayjs/esm';
import solarLunar from 'solarlunar';
import { getDate, getOfferDate } from '@app/core/app-helper/dates';
import { LanguageHelper } from '@app/core/language/language-helper';
import { DATE_FORMAT, DayModel, HolidayEntity, LunarInfo, MonthModel } from './calendar.models';

const WEEK_DAY_NAMES = [
  LanguageHelper.getSundayTip,
  LanguageHelper.getMondayTip,
  LanguageHelper.getTuesdayTip,
  LanguageHelper.getWednesdayTip,
  LanguageHelper.getThursdayTip,
  LanguageHelper.getFridayTip,
  LanguageHelper.getSaturdayTip,
];

export const weekDayName = (index: number, isShort = true): string => WEEK_DAY_NAMES[index]?.(isShort) ?? '';

export const isWeekend = (dayOfWeek: number) => dayOfWeek === 0 || dayOfWeek === 6;

/** "YYYY-MM-DD" of a text with or without a time; undefined for an empty one. */
export const datePart = (text?: string) => (text ? dayjs(getDate(text)).format(DATE_FORMAT) : undefined);

/** The days of a month (1 to 12). Days of the previous month come first, so that the first week begins on Sunday. */
export function monthGrid(year: number, month: number): { date: Dayjs; isFilling: boolean }[] {
  const first = dayjs(new Date(year, month - 1, 1));
  const fillingDays = first.day();
  return Array.from({ length: fillingDays + first.daysInMonth() }, (_, index) => ({
    date: dayjs(new Date(year, month - 1, 1 + index - fillingDays)),
    isFilling: index < fillingDays,
  }));
}

export function dayOf(date: Dayjs): DayModel {
  const day = String(date.date());
  const lunarInfo = lunarInfoOf(date);
  return asOfNow({
    date: date.format(DATE_FORMAT),
    day,
    displayName: day,
    timeStamp: date.unix(),
    enabled: false,
    dayOfWeek: date.day(),
    dayOfWeekName: '',
    toolTipPos: 'center',
    ...(lunarInfo && { lunarInfo, bottomDesc: lunarInfo.lunarDayName, descColor: 'medium' }),
  });
}

/** A copy with new values for all fields that depend on the current time or the language. */
export function asOfNow(day: DayModel, isAbroad = false): DayModel {
  const today = getOfferDate(isAbroad);
  const isToday = day.date === today;
  return {
    ...day,
    isToday,
    enabled: day.date >= today,
    color: isToday ? 'primary' : undefined,
    displayName: isToday ? LanguageHelper.getTodayTip() : day.day,
    dayOfWeekName: weekDayName(day.dayOfWeek),
  };
}

function lunarInfoOf(date: Dayjs): LunarInfo | undefined {
  if (!date.isValid()) return undefined;
  const [year, month, day] = [date.year(), date.month() + 1, date.date()];
  const lunar = solarLunar.solar2lunar(year, month, day);
  return lunar === -1 ? undefined : { year, month, day, lunarDayName: lunar.dayCn };
}

/** Marks the days off in place. A holiday of several days is named on the first only. */
export function markHolidays({ dayList }: MonthModel, holidays: HolidayEntity[]): void {
  const days = new Map(dayList.map((day) => [day.date, day]));
  for (const { Date: date, Name: name } of holidays) {
    const day = days.get(date?.slice(0, DATE_FORMAT.length));
    if (!day) continue;
    day.dayoff = true;
    if (!name || dayList.some(({ bottomDesc }) => bottomDesc === name)) continue;
    const hidesNationalDay = day.date.endsWith('-10-01') && !name.includes('国庆');
    day.bottomDesc = hidesNationalDay ? `${name.replace('节', '')},国庆` : name;
    day.descColor = 'danger';
  }
}
