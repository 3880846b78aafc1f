import { domesticTimeStamp } from '@app/core/app-helper/dates';

const CLOSES_HOURS_BEFORE = 2;

/** `departure` is a Chinese time. A journey without one counts as far off. */
export const isInTimeForInsurance = (departure?: string) =>
  !departure || (domesticTimeStamp(departure) - Date.now()) / 3_600_000 > CLOSES_HOURS_BEFORE;
