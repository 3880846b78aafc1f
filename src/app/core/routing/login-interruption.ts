import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '../app-helper/app-helper';
import { isStepOfBrowser } from './page-history';
import { isLoginPath } from './paths';

/**
 * Gives a function that opens the login page and saves the interrupted page: the one being opened, else the current one. After a
 * logout, a step back in the browser's history leads to a page of the former user, which is not saved.
 */
export function injectLoginInterruption() {
  const router = inject(Router);
  const navController = inject(NavController);
  return async function interruptForLogin(hadSession: boolean, knownUser?: string): Promise<void> {
    const navigation = router.currentNavigation();
    const page = navigation?.extractedUrl ?? router.parseUrl(router.url);
    const path = router.serializeUrl(page);
    if (isLoginPath(path)) return;
    const isLeftOver = !hadSession && isStepOfBrowser(navigation ?? router.lastSuccessfulNavigation());
    // If the session expired before a reload, the user is unknown, but the tab's owner is still stored.
    const user = knownUser || (hadSession ? AppHelper.getTabOwner() : undefined);
    if (!isLeftOver) AppHelper.setToPageAfterAuthorize({ path, queryParams: page.queryParams, user });
    // As root, so that the refused page does not stay beneath: after the login it would be shown again, still empty.
    await navController.navigateRoot([AppHelper.getRoutePath('login')]);
  };
}
