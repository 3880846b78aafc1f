import { Params, Router } from '@angular/router';
import { AppHelper } from '@app/core/app-helper/app-helper';

/** A reload, and a link from outside, leave the first page's query among the start parameters. */
export function queryAtStart(names: readonly string[]): Params {
  return Object.fromEntries(Object.entries(AppHelper.getQueryParamers()).filter(([name]) => names.includes(name)));
}

/** For when the page has come: the next reload must find the query in the address again. */
export function putQueryBack(router: Router, names: readonly string[]): void {
  if (router.url.includes('?') || router.currentNavigation()) return;
  router.navigate([], { queryParams: queryAtStart(names), replaceUrl: true });
}
