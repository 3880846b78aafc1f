import { AppHelper } from '@app/core/app-helper/app-helper';
import { TravelFormTripEntity } from './travel.models';

const DAY_MS = 24 * 60 * 60 * 1000;

function dayNumber(text: string | undefined): number {
  const date = AppHelper.getDate(text ?? '');
  return Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / DAY_MS;
}

/** The days on which at least one of the trips is under way, first and last days included. */
export function totalTravelDays(trips: readonly TravelFormTripEntity[] | null | undefined): number {
  const spans = (trips ?? [])
    .map(({ StartDate, EndDate }) => ({ start: dayNumber(StartDate), end: dayNumber(EndDate) }))
    .filter(({ start, end }) => start <= end)
    .sort((one, other) => one.start - other.start);
  let total = 0;
  let lastCounted = -Infinity;
  for (const { start, end } of spans) {
    total += Math.max(0, end - Math.max(start - 1, lastCounted));
    lastCounted = Math.max(lastCounted, end);
  }
  return total;
}
