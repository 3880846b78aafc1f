import { Router } from '@angular/router';
import { AppHelper } from '../app-helper/app-helper';
import { isLoginPath } from './paths';

/** Opens the login page and remembers the interrupted one: the page being opened, else the page shown. */
export function interruptForLogin(router: Router): Promise<boolean> {
  const page = router.currentNavigation()?.extractedUrl ?? router.parseUrl(router.url);
  const path = router.serializeUrl(page);
  if (isLoginPath(path)) return Promise.resolve(true);
  AppHelper.setToPageAfterAuthorize({ path, queryParams: page.queryParams });
  return router.navigate([AppHelper.getRoutePath('login')]);
}
