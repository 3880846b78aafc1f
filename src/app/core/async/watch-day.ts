import { Observable, distinctUntilChanged, filter, fromEvent, interval, map, merge, startWith, takeWhile } from 'rxjs';
import { getOfferDate } from '../app-helper/dates';

const MINUTE = 60_000;

/** The dates in China and where the phone is, in one text that changes with either. */
const today = () => getOfferDate() + getOfferDate(true);

/** Emits the current day at once, and each new day when it begins, as long as `isWatched` is true. */
export const watchDay = (day: () => string = today, isWatched = () => true): Observable<string> =>
  // Timers stop while the phone sleeps, so this also checks when the page is shown again.
  merge(interval(MINUTE), fromEvent(document, 'visibilitychange')).pipe(
    // Hidden pages wait until they are shown. Otherwise all pages left open overnight would search within the same minute.
    filter(() => !document.hidden),
    takeWhile(isWatched),
    startWith(undefined),
    map(() => day()),
    distinctUntilChanged(),
  );
