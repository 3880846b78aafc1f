import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';

/**
 * Gives a function that opens a page for one flight, also above the same page for another: from a flight's status the
 * road leads to the status of the flight before. The outlet takes pages of one path for the same, whatever their query.
 */
export function injectOpenFlightPage() {
  const router = inject(Router);
  // Without a style: the fallback to a page that has no variants would drop the route's parameter.
  return function openPage(path: string, flight: string | undefined, queryParams: Params) {
    return router.navigate([`/${path}`, { flight: flight ?? '' }], { queryParams });
  };
}
