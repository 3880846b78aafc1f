import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { normalizePath } from '@app/core/routing/paths';

/** Returns a function that opens the page that the user wanted before the login, or else the home page. */
export function injectGoOn() {
  const router = inject(Router);
  const navController = inject(NavController);
  return async function goOn(): Promise<void> {
    const { path, queryParams } = AppHelper.getToPageAfterAuthorize();
    const isHome = !path || normalizePath(path).includes('login');
    const page = router.parseUrl(isHome ? '' : path);
    if (!isHome) page.queryParams = { ...page.queryParams, ...queryParams };
    // Replaces the form, because the back button should not return to it.
    await navController.navigateBack(page);
  };
}
