import { Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanDeactivate, MaybeAsync, RouterStateSnapshot } from '@angular/router';

export interface CanComponentDeactivate {
  canDeactivate(
    route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
    nextState: RouterStateSnapshot,
  ): MaybeAsync<boolean>;
}

/** Asks the page that is being left for its consent. */
@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<Partial<CanComponentDeactivate> | null> {
  canDeactivate(
    page: Partial<CanComponentDeactivate> | null,
    route: ActivatedRouteSnapshot,
    state: RouterStateSnapshot,
    nextState: RouterStateSnapshot,
  ): MaybeAsync<boolean> {
    return page?.canDeactivate?.(route, state, nextState) ?? true;
  }
}
