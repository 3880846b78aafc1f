import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { normalizePath } from '@app/core/routing/paths';

/** Gives a function that leads whoever has just logged in to the page that waits for him, else home. */
export function injectGoOn() {
  const router = inject(Router);
  const navController = inject(NavController);
  return async function goOn(): Promise<void> {
    const { path, queryParams } = AppHelper.getToPageAfterAuthorize();
    const isHome = !path || normalizePath(path).includes('login');
    const page = router.parseUrl(isHome ? '' : path);
    if (!isHome) page.queryParams = { ...page.queryParams, ...queryParams };
    // In the form's place: nobody wants to come back to it.
    await navController.navigateBack(page);
  };
}
