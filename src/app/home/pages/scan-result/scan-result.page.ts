import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { ApiService } from '@app/core/api/api.service';
import { injectRequests } from '@app/core/api/requests';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LatestRequest } from '@app/core/async/latest-request';
import { Submission } from '@app/core/async/submission';
import { IdentityService } from '@app/core/identity/identity.service';
import { UserScope } from '@app/core/identity/user-scope';
import { localize, textTable } from '@app/core/language/text-table';
import { CanComponentDeactivate } from '@app/core/routing/can-deactivate.guard';
import { whenStepIsUndone } from '@app/core/routing/page-route';
import { decode } from '@app/core/routing/paths';
import { WebFrameComponent } from '@app/shared/embedded-page/web-frame.component';
import { turnAway } from '@app/shared/embedded-page/page-place';
import { canFetch } from '@app/shared/links/outside-address';
import { addressToShow, isApproved } from '@app/shared/links/outside-consent';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { handOverLogin, kindOf } from './scanned-text';

const LOGGED_IN = textTable('登录成功!', 'You are logged in on the other device');

interface Member {
  HeadUrl?: string;
  RealName?: string;
}

/** Shows the scanned text or page, or asks whether to log a web screen in. It always returns to the home page. */
@Component({
  selector: 'app-scan-result',
  templateUrl: './scan-result.page.html',
  styles: `
    .member {
      padding: 12vh var(--ui-gap-6) var(--ui-gap-6);
      text-align: center;
    }
    img {
      width: 112px;
      height: 112px;
      border-radius: 50%;
      object-fit: cover;
    }
    p {
      min-height: 1.5em;
      margin: var(--ui-gap-3) 0 40px;
      font-size: var(--ui-text-xl);
      font-weight: 600;
    }
    ion-button + ion-button {
      margin-top: var(--ui-gap-3);
    }
    textarea {
      display: block;
      width: 100%;
      max-height: 70vh;
      padding: var(--ui-gap-4);
      border: 0;
      background: none;
      font-size: var(--ui-text-input);
      line-height: 1.5;
      resize: none;
    }
  `,
  imports: [PAGE_CONTROLS, LazyLoadDirective, WebFrameComponent],
})
export class ScanResultPage implements CanComponentDeactivate {
  protected result = '';
  protected view?: 'confirm' | 'frame' | 'text';
  protected Model?: Member | null;
  protected readonly defaultImage = AppHelper.getDefaultAvatar();
  protected readonly handingOver = new Submission();

  private readonly requests = injectRequests();
  private readonly apiService = inject(ApiService);
  private readonly identityService = inject(IdentityService);
  private readonly userScope = inject(UserScope);
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private readonly loading = new LatestRequest();
  private isBack = false;

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => this.scan(decode(query.get('scanResult') ?? '')));
  }

  canDeactivate(): boolean {
    if (this.isBack) return true;
    if (this.router.currentNavigation()?.trigger === 'popstate') whenStepIsUndone(this.router, this.back);
    else setTimeout(this.back);
    return false;
  }

  protected readonly back = (): void => {
    if (this.isBack) return;
    this.isBack = true;
    void this.navController.navigateBack('');
  };

  protected onConfirm(): Promise<void> {
    return this.handingOver.run(async () => {
      const ticket = this.identityService.getIdentity()?.Ticket;
      if (!ticket) return;
      this.apiService.showLoadingView({ msg: '正在授权登录...' });
      const WebTicket = await this.userScope
        .keep(handOverLogin(this.result, ticket))
        .finally(() => this.apiService.hideLoadingView());
      this.identityService.setIdentity({ ...this.identityService.getIdentity(), WebTicket });
      await AppHelper.toast(localize(LOGGED_IN), 1400, 'middle');
      this.back();
    });
  }

  private scan(text: string): void {
    this.result = text;
    this.view = undefined;
    if (kindOf(text) !== 'login') {
      this.loading.run(
        async () => {
          const address = await addressToShow(text);
          return !!address && !(await turnAway(address, 'stranger')) && canFetch(address);
        },
        (isFetchable) => (this.view = isFetchable ? 'frame' : 'text'),
      );
    } else if (isApproved(text)) {
      this.offerLogin();
    } else {
      this.loading.run(
        () => AppHelper.mayLoad(text),
        (isWanted) => (isWanted ? this.offerLogin() : this.back()),
      );
    }
  }

  private offerLogin(): void {
    this.view = 'confirm';
    this.loading.run(
      () => this.requests.data<Member | null>('ApiMemberUrl-Home-Get'),
      (member) => (this.Model = member),
    );
  }
}
