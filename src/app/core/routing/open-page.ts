import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';

/** Gives a function that opens a page in the current style. */
export function injectOpenPage() {
  const router = inject(Router);
  // Lint knows by this name that the call need not be awaited.
  return function openPage(path: string, queryParams?: Params, options?: { replaceUrl: boolean }) {
    return router.navigate([AppHelper.getRoutePath(path)], { queryParams, ...options });
  };
}
