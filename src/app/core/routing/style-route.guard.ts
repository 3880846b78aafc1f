import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, RouterStateSnapshot } from '@angular/router';
import { GuardVerdict, PageGuard } from './page-route';
import { normalizePath } from './paths';
import { variantOf } from './route-paths';

/** Sends a page on to its variant in the current style, where it has one. */
@Injectable({ providedIn: 'root' })
export class StyleRouteGuard implements PageGuard {
  private readonly router = inject(Router);

  canActivate({ queryParams }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): GuardVerdict {
    const variant = variantOf(this.router.config, url);
    if (!variant || variant === normalizePath(url)) return true;
    return this.router.createUrlTree([`/${variant}`], { queryParams });
  }
}
