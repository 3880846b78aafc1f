import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, RouterStateSnapshot } from '@angular/router';
import { GuardVerdict, PageGuard } from './page-route';
import { basePath, decode, normalizePath, splitAt } from './paths';
import { hasRoute } from './route-paths';

/** Guards the not-found page: a variant that does not exist opens its base page instead. */
@Injectable({ providedIn: 'root' })
export class ToDefaultRouteGuard implements PageGuard {
  private readonly router = inject(Router);

  canActivate(route: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): GuardVerdict {
    const path = normalizePath(url);
    const base = basePath(url);
    if (!base || base === path || hasRoute(this.router.config, path)) return true;

    // A link may bring its query encoded inside the path. The real query is decoded already and must not be again.
    const [, encodedQuery] = splitAt(decode(splitAt(url, '?')[0]), '?');
    const queryParams = { ...route.queryParams, ...Object.fromEntries(new URLSearchParams(encodedQuery)) };
    return this.router.createUrlTree([`/${base}`], { queryParams });
  }
}
