const HOUR = 3_600_000;
const CHINA_OFFSET = 8 * HOUR;

export const TIME_ZONE = 'Asia/Shanghai';

/** To ten in the morning in China, on the same day: in the evening no hotel offers the arrivals that the tests choose. */
export const SHIFT_TO_MORNING = 10 * HOUR - ((Date.now() + CHINA_OFFSET) % (24 * HOUR));

/** Runs in the browser, and in the process of the browser tests, which holds the stand-in. */
export function shiftClock(shift: number): void {
  const { now } = Date;
  Date.now = () => now() + shift;
  globalThis.Date = new Proxy(Date, {
    construct: (date, values, type) => Reflect.construct(date, values.length ? values : [date.now()], type),
  });
}
