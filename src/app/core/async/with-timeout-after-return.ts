import { EMPTY, Observable, firstValueFrom, fromEvent, map, race, switchMap, timer } from 'rxjs';

/** How long to wait for another app's answer after the user has returned from it. */
export const SILENCE_TIME = 5000;

/** Emits a while after the user's return. An app that the user leaves with the phone's app switcher never answers. */
const returnToApp = (): Observable<unknown> =>
  fromEvent(document, 'visibilitychange').pipe(switchMap(() => (document.hidden ? EMPTY : timer(SILENCE_TIME))));

/** Returns another app's answer, or `fallback` if the user has returned without one. A later answer is ignored. */
export function withTimeoutAfterReturn<T, Fallback>(
  answer: Promise<T>,
  fallback: Fallback,
  silence = returnToApp(),
): Promise<T | Fallback> {
  return firstValueFrom(race(answer, silence.pipe(map(() => fallback))));
}
