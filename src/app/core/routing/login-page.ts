import { Router } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';
import { isStepOfBrowser } from './page-history';
import { isLoginPath } from './paths';

/**
 * Opens the login page and remembers the interrupted one: the page being opened, else the page shown. Without a session,
 * one to which the browser stepped back is no interruption: it belongs to whoever has left.
 */
export function interruptForLogin(router: Router, hadSession: boolean): Promise<boolean> {
  const navigation = router.currentNavigation();
  const page = navigation?.extractedUrl ?? router.parseUrl(router.url);
  const path = router.serializeUrl(page);
  if (isLoginPath(path)) return Promise.resolve(true);
  const isLeftOver = !hadSession && isStepOfBrowser(navigation ?? router.lastSuccessfulNavigation());
  if (!isLeftOver) AppHelper.setToPageAfterAuthorize({ path, queryParams: page.queryParams });
  return router.navigate([AppHelper.getRoutePath('login')]);
}
