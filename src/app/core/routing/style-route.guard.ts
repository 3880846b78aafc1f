import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, RouterStateSnapshot } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';
import { AppConfig } from '../config/app-config';
import { GuardVerdict, PageGuard } from './page-route';
import { basePath, normalizePath } from './paths';
import { hasRoute } from './route-paths';

/** Sends a page on to its variant in the current style, where it has one. */
@Injectable({ providedIn: 'root' })
export class StyleRouteGuard implements PageGuard {
  private readonly router = inject(Router);

  canActivate({ queryParams }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): GuardVerdict {
    const variant = `${basePath(url)}_${AppHelper.getStyle() || AppConfig.defaultStyle}`;
    if (variant === normalizePath(url) || !hasRoute(this.router.config, variant)) return true;
    return this.router.createUrlTree([`/${variant}`], { queryParams });
  }
}
