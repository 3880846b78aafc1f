import { AsyncPipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { IdentityService } from '@app/core/identity/identity.service';
import { localize } from '@app/core/language/text-table';
import { exitApp } from '@app/core/shell';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { noAuthorizeTexts } from './no-authorize.texts';

/** Tells the user that the action is not allowed, and offers ways to leave the page. */
@Component({
  selector: 'app-no-authorize',
  templateUrl: './no-authorize.page.html',
  styles: `
    p {
      margin-inline: 32px;
      font-size: var(--ui-text-lg);
      color: var(--ion-color-danger);
    }
    .ways {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      column-gap: var(--ui-gap-2);
    }
  `,
  imports: [PAGE_CONTROLS, AsyncPipe],
})
export class NoAuthorizePage {
  protected readonly langOpt = localize(noAuthorizeTexts);
  protected readonly isLoggedIn = inject(IdentityService).getStatus();
  /** An iPhone does not allow an app to close itself. */
  protected readonly canExit = AppHelper.isApp() && !AppHelper.isIos();
  protected readonly exitApp = exitApp;
  private readonly navController = inject(NavController);

  protected goToLogin(): void {
    void this.navController.navigateBack('login');
  }

  protected back(): void {
    this.navController.back();
  }
}
