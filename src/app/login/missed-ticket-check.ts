import { Observable, exhaustMap, filter, fromEvent, merge, takeWhile, timer } from 'rxjs';
import { IdentityService } from '@app/core/identity/identity.service';

// If a public Wi-Fi requires a login, the phone counts as online all the time, and no `online` event comes.
const RETRY_PERIOD = 5000;

/** Repeats a ticket check that got no response, while `isIdle` returns true. Then emits whether the user is logged in. */
export function retryMissedCheck(identityService: IdentityService, isIdle: () => boolean): Observable<boolean> {
  return merge(timer(0, RETRY_PERIOD), fromEvent(window, 'online')).pipe(
    takeWhile(() => identityService.hasMissedCheck),
    filter(isIdle),
    exhaustMap(() => identityService.repeatMissedCheck()),
    filter(() => !identityService.hasMissedCheck && isIdle()),
  );
}
