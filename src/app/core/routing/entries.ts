import { inject } from '@angular/core';
import { ActivatedRoute, Params, Router } from '@angular/router';
import {
  Observable,
  distinctUntilChanged,
  filter,
  fromEvent,
  interval,
  map,
  merge,
  startWith,
  switchMap,
  takeWhile,
  tap,
} from 'rxjs';
import { getOfferDate } from '../app-helper/dates';
import { Timers } from '../async/timers';
import { PageScope } from './page-scope';

const MINUTE = 60_000;

const today = () => getOfferDate() + getOfferDate(true);

/**
 * Emits the page's query at every entry. Once a new day has begun, the page in front counts as entered anew: what it shows may
 * be over. `firstDay` gives the first day on offer, where that doesn't change at midnight.
 */
export function injectQuery(firstDay = today): Observable<Params> {
  const pageScope = inject(PageScope);
  return inject(ActivatedRoute).queryParams.pipe(
    switchMap((query) =>
      // Timers sleep with the phone.
      merge(interval(MINUTE), fromEvent(document, 'visibilitychange')).pipe(
        takeWhile(pageScope.mark()),
        startWith(undefined),
        map(firstDay),
        distinctUntilChanged(),
        map(() => query),
      ),
    ),
  );
}

/**
 * Emits at every entry to the page, with which of these requests its opener set to "true" in the query.
 * The requests are then taken out of the address, or a mere step back to the page would repeat them.
 */
export function injectEntries<Name extends string>(...names: Name[]): Observable<Record<Name, boolean>> {
  const router = inject(Router);
  const timers = new Timers();
  let isTidying = false;

  async function tidyAddress(): Promise<void> {
    if (router.currentNavigation()) return;
    const address = router.parseUrl(router.url);
    names.forEach((name) => Reflect.deleteProperty(address.queryParams, name));
    isTidying = true;
    await router.navigateByUrl(address, { replaceUrl: true }).finally(() => (isTidying = false));
  }

  return injectQuery().pipe(
    filter(() => !isTidying),
    map(
      (query) =>
        Object.fromEntries(names.map((name) => [name, String(query[name]) === 'true'])) as Record<Name, boolean>,
    ),
    // The navigation that brought them has to end first.
    tap((requests) => names.some((name) => requests[name]) && timers.after(0, tidyAddress)),
  );
}
