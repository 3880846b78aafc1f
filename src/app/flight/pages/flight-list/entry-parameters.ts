import { inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, filter, map, tap } from 'rxjs';
import { Timers } from '@app/core/async/timers';

export interface EntryParameters {
  doRefresh: boolean;
  isClearBookInfos: boolean;
}

/**
 * Emits at every entry to the page, with what its opener asked for.
 * The requests are then taken out of the address, or a mere step back to the page would repeat them.
 */
export function injectEntries(): Observable<EntryParameters> {
  const router = inject(Router);
  const timers = new Timers();
  let isTidying = false;

  async function tidyAddress(): Promise<void> {
    if (router.currentNavigation()) return;
    const address = router.parseUrl(router.url);
    delete address.queryParams['doRefresh'];
    delete address.queryParams['isClearBookInfos'];
    isTidying = true;
    await router.navigateByUrl(address, { replaceUrl: true }).finally(() => (isTidying = false));
  }

  return inject(ActivatedRoute).queryParams.pipe(
    filter(() => !isTidying),
    map((query) => ({
      doRefresh: String(query['doRefresh']) === 'true',
      isClearBookInfos: String(query['isClearBookInfos']) === 'true',
    })),
    // The navigation that brought them has to end first.
    tap(({ doRefresh, isClearBookInfos }) => (doRefresh || isClearBookInfos) && timers.after(0, tidyAddress)),
  );
}
