import { EMPTY, Observable, firstValueFrom, fromEvent, map, race, switchMap, timer } from 'rxjs';

/** How long another app may be silent after the user has come back from it. */
export const SILENCE_TIME = 5000;

/** An app that is left by the phone's app switcher never answers. */
const returnToApp = (): Observable<unknown> =>
  fromEvent(document, 'visibilitychange').pipe(switchMap(() => (document.hidden ? EMPTY : timer(SILENCE_TIME))));

/** What another app answers, or `fallback` once the user has come back without an answer. A later one is dropped. */
export function unlessSilent<T, Fallback>(
  answer: Promise<T>,
  fallback: Fallback,
  silence = returnToApp(),
): Promise<T | Fallback> {
  return firstValueFrom(race(answer, silence.pipe(map(() => fallback))));
}
