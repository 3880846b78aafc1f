import {
  Event,
  NavigationCancel,
  NavigationCancellationCode,
  NavigationError,
  NavigationSkipped,
} from '@angular/router';

/** A guard has named another page: the router cancels the navigation and starts a new one. */
export const isRedirect = (event: Event) =>
  event instanceof NavigationCancel && event.code === NavigationCancellationCode.Redirect;

export const isOvertaken = (event: Event) =>
  event instanceof NavigationCancel && event.code === NavigationCancellationCode.SupersededByNewNavigation;

/** The navigation and its redirects have ended, and the current page stays. */
export const isAbandoned = (event: Event) =>
  event instanceof NavigationSkipped ||
  event instanceof NavigationError ||
  (event instanceof NavigationCancel && !isRedirect(event));
