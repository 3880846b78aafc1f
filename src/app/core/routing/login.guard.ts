import { Injectable, inject } from '@angular/core';
import { ActivatedRouteSnapshot, Router, RouterStateSnapshot } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { AppHelper } from '../app-helper/app-helper';
import { AppConfig } from '../config/app-config';
import { IdentityService } from '../identity/identity.service';
import { isStepOfBrowser } from './page-history';
import { GuardVerdict, PageGuard } from './page-route';

/** Sends users who are not logged in to the login page, and saves the requested page for after the login. */
@Injectable({ providedIn: 'root' })
export class LoginGuard implements PageGuard {
  private readonly router = inject(Router);
  private readonly identityService = inject(IdentityService);

  async canActivate({ queryParams }: ActivatedRouteSnapshot, { url }: RouterStateSnapshot): Promise<GuardVerdict> {
    const isStep = isStepOfBrowser(this.router.currentNavigation());
    if (await firstValueFrom(this.identityService.getStatus())) return true;
    // With a ticket, the session has expired. Without one, the user has logged out.
    const user = AppHelper.getTicket() ? AppHelper.getTabOwner() : undefined;
    // A page in the browser's history belongs to the former user, so it is not saved.
    if (!isStep) AppHelper.setToPageAfterAuthorize({ path: url, queryParams, user });
    const isUnderApproval = AppHelper.isWechatMini() && AppConfig.isForWechatMiniApproval;
    return this.router.createUrlTree([isUnderApproval ? '/home' : AppHelper.getRoutePath('login')]);
  }

  canActivateChild(route: ActivatedRouteSnapshot, state: RouterStateSnapshot): Promise<GuardVerdict> {
    return this.canActivate(route, state);
  }
}
