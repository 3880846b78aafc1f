import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  ActivatedRouteSnapshot,
  CanDeactivate,
  MaybeAsync,
  NavigationEnd,
  Router,
  RouterStateSnapshot,
} from '@angular/router';
import { firstValueFrom, isObservable } from 'rxjs';
import { UserScope } from '../identity/user-scope';
import { isAbandoned } from './router-events';

export interface CanComponentDeactivate {
  canDeactivate(
    route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
    nextState: RouterStateSnapshot,
  ): MaybeAsync<boolean>;
}

export type Page = Partial<CanComponentDeactivate> | null;

/** Asks the page that is being left for its consent. */
@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<Page> {
  private readonly router = inject(Router);
  // The router calls this guard again after every redirect. The user must not get the same question twice.
  private consentingPage?: Page;
  // After a logout, the former user's page must not keep the login page from opening.
  private hasUserChanged = false;

  constructor() {
    inject(UserScope).onChange(() => (this.hasUserChanged = true));
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationEnd) this.hasUserChanged = false;
      if (event instanceof NavigationEnd || isAbandoned(event)) this.consentingPage = undefined;
    });
  }

  async canDeactivate(
    page: Page,
    route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
    nextState: RouterStateSnapshot,
  ): Promise<boolean> {
    if (!page?.canDeactivate || page === this.consentingPage || this.hasUserChanged) return true;
    const navigation = this.router.currentNavigation()?.id;
    const answer = page.canDeactivate(route, state, nextState);
    const isAllowed = await (isObservable(answer) ? firstValueFrom(answer) : answer);
    if (isAllowed && navigation === this.router.currentNavigation()?.id) this.consentingPage = page;
    return isAllowed;
  }
}
