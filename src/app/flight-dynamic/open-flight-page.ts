import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';

/**
 * Returns a function that opens a page for one flight, even on top of the same page for another flight: a flight's status links
 * to the status of the previous flight. The router outlet compares only paths, not queries, so the path contains the flight.
 */
export function injectOpenFlightPage() {
  const router = inject(Router);
  // The path has no style suffix: the fallback for a page without style variants would drop the route parameter.
  return function openPage(path: string, flight: string | undefined, queryParams: Params) {
    return router.navigate([`/${path}`, { flight: flight ?? '' }], { queryParams });
  };
}
