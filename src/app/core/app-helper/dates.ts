const DATE_TEXT = /^(\d{4})[-/](\d\d?)[-/](\d\d?)(?:[T ](\d\d?):(\d\d?)(?::(\d\d?))?)?/;

/** A text means that time on the device's clock. Parsed by hand: WebKit refuses most of the server's forms. */
export function getDate(value: string | number | Date): Date {
  const fields = typeof value === 'string' && DATE_TEXT.exec(value);
  if (!fields) return new Date(value);
  const [year, month, day, hour, minute, second] = fields.slice(1).map((field) => Number(field ?? 0));
  return new Date(year, month - 1, day, hour, minute, second);
}

/** Calendar days from today, as "YYYY-MM-DD". Without dayjs, which start-up does not load. */
export function getAddDaysDate(days = 0): string {
  const now = new Date();
  return new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() + days)).toISOString().slice(0, 10);
}

export const getTimestamp = () => Math.floor(Date.now() / 1000);
