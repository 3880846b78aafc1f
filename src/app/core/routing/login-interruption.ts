import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '../app-helper/app-helper';
import { isStepOfBrowser } from './page-history';
import { isLoginPath } from './paths';

/**
 * Gives a function that opens the login page and remembers the interrupted one: the page being opened, else the page shown.
 * Without a session, one to which the browser stepped back is no interruption: it belongs to whoever has left.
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
    // A session that ran out before a reload tells nobody whose it was.
    const user = knownUser || (hadSession ? AppHelper.getTabOwner() : undefined);
    if (!isLeftOver) AppHelper.setToPageAfterAuthorize({ path, queryParams: page.queryParams, user });
    // Kept beneath, the refused page would be shown again after the login, still without its content.
    await navController.navigateRoot([AppHelper.getRoutePath('login')]);
  };
}
