import { Observable, exhaustMap, filter, fromEvent, merge, takeWhile, timer } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';

// Behind an airport's Wi-Fi the phone calls itself online all along, so its word alone would not do.
const RETRY_PERIOD = 5000;

/** Repeats a ticket check that got no answer, whenever `isIdle`, and emits if the user turns out to be logged in. */
export function loginByMissedCheck(identityService: IdentityService, isIdle: () => boolean): Observable<unknown> {
  return merge(timer(0, RETRY_PERIOD), fromEvent(window, 'online')).pipe(
    takeWhile(() => identityService.hasMissedCheck),
    filter(isIdle),
    exhaustMap(() => identityService.repeatMissedCheck()),
    filter((isLoggedIn) => isLoggedIn && isIdle()),
  );
}
