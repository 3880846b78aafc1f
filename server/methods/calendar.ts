import dayjs, { Dayjs } from 'dayjs';
import solarLunar from 'solarlunar';
import { Methods, openMethod } from '../protocol';

const YEARS_AHEAD = 1;

function lunarFestival(year: number, month: number, day: number): Dayjs | undefined {
  const solar = solarLunar.lunar2solar(year, month, day, false);
  return solar === -1 ? undefined : dayjs(new Date(solar.cYear, solar.cMonth - 1, solar.cDay));
}

function holidaysOf(year: number) {
  const on = (month: number, day: number) => dayjs(new Date(year, month - 1, day));
  const holidays: [name: string, first: Dayjs | undefined, days: number][] = [
    ['元旦', on(1, 1), 3],
    ['春节', lunarFestival(year, 1, 1), 7],
    ['清明节', on(4, year % 4 < 2 ? 4 : 5), 3],
    ['劳动节', on(5, 1), 5],
    ['端午节', lunarFestival(year, 5, 5), 3],
    ['中秋节', lunarFestival(year, 8, 15), 1],
    ['国庆节', on(10, 1), 7],
  ];
  return holidays.flatMap(([name, first, days]) =>
    first
      ? Array.from({ length: days }, (_, index) => ({
          Date: first.add(index, 'day').format('YYYY-MM-DDT00:00:00'),
          Name: index ? '' : name,
        }))
      : [],
  );
}

export const calendarMethods: Methods = {
  'ApiHomeUrl-Home-GetCalendar': openMethod<{ beginDate: string }>(({ data }) => {
    const year = dayjs(data.beginDate).year();
    return Array.from({ length: 1 + YEARS_AHEAD }, (_, index) => holidaysOf(year + index)).flat();
  }),
};
