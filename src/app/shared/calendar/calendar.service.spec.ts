import { TestBed } from '@angular/core/testing';
import { fakeApi, networkFailure } from '@testing/fake-api';
import { MonthModel } from './calendar.models';
import { CalendarService } from './calendar.service';

const HOLIDAYS = 'ApiHomeUrl-Home-GetCalendar';
const dayIn = (month: MonthModel, date: string) => month.dayList.find((day) => day.date === date);

describe('CalendarService', () => {
  let service: CalendarService;

  beforeEach(() => {
    vi.setSystemTime('2020-05-09T23:50');
    service = TestBed.inject(CalendarService);
  });

  it.each([
    [3, '2020-03-01', 0],
    [8, '2020-07-26', 6],
  ])('starts the first week of month %i on Sunday', (month, firstDate, fillingDays) => {
    const { dayList } = service.generateYearNthMonthCalendar(2020, month);
    expect(dayList[0].date).toBe(firstDate);
    expect(dayList.filter((day) => day.isLastMonthDay)).toHaveLength(fillingDays);
    expect(dayList).toHaveLength(31 + fillingDays);
  });

  it('returns lunar day names only for the years in the lunar table', () => {
    expect(service.generateDayModelByDate('2027-02-06').bottomDesc).toBe('初一');
    expect(service.generateDayModelByDate('2150-02-06').bottomDesc).toBeUndefined();
  });

  it('adds holidays to months created before they were loaded, and requests them only until a success', async () => {
    const api = fakeApi({ [HOLIDAYS]: networkFailure });
    const october = service.generateYearNthMonthCalendar(2020, 10);
    await service.getHolidays().catch(() => undefined);

    const holidays = [
      { Date: '2020-05-01T00:00:00', Name: '劳动节' },
      { Date: '2020-05-02T00:00:00', Name: '劳动节' },
      { Date: '2020-10-01T00:00:00', Name: '中秋节' },
    ];
    fakeApi({ [HOLIDAYS]: () => holidays });
    service.generateYearNthMonthCalendar(2020, 11);
    await service.getHolidays();
    const may = service.generateYearNthMonthCalendar(2020, 5);

    expect(dayIn(october, '2020-10-01')).toMatchObject({ dayoff: true, bottomDesc: '中秋,国庆' });
    expect(dayIn(may, '2020-05-01')).toMatchObject({ dayoff: true, bottomDesc: '劳动节' });
    expect(dayIn(may, '2020-05-02')).toMatchObject({ dayoff: true, bottomDesc: '初十' });
    expect(api.sent(HOLIDAYS)).toEqual([{ beginDate: '2020-01-01' }, { beginDate: '2020-01-01' }]);
  });

  it.each([
    ['2020-01-01T08:05:00', '08:05'],
    ['2020-01-01T08:05', '08:05'],
    ['2020-01-01 08:05:00', '08:05'],
    ['08:05', '08:05'],
    ['', ''],
  ])('reads the time of "%s"', (text, time) => expect(service.getHHmm(text)).toBe(time));

  it.each([
    ['2020/5/1', '2020-05-01'],
    ['2020-05-01T10:30:00', '2020-05-01 10:30:00'],
  ])('formats "%s"', (text, formatted) => expect(service.getFormatedDate(text)).toBe(formatted));
});
