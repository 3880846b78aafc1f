import { domesticTimeStamp } from '@app/core/app-helper/dates';

const CLOSES_HOURS_BEFORE = 2;

/** `departure` is in China's time zone. Without it, the insurance can still be bought. */
export const isInTimeForInsurance = (departure?: string) =>
  !departure || (domesticTimeStamp(departure) - Date.now()) / 3_600_000 > CLOSES_HOURS_BEFORE;
