import { inject } from '@angular/core';
import { Params, Router } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';

/** Gives a function that opens a page in the current style. */
export function injectOpenPage() {
  const router = inject(Router);
  // The lint rules allow calls of a function with this name without `await`.
  return function openPage(path: string, queryParams?: Params, options?: { replaceUrl: boolean }) {
    return router.navigate([AppHelper.getRoutePath(path)], { queryParams, ...options });
  };
}
