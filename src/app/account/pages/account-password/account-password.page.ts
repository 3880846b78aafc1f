import { Component, DestroyRef, Input, ViewChild, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { ApiService } from '@app/core/api/api.service';
import { injectRequests } from '@app/core/api/requests';
import { explainUnknownOutcome } from '@app/core/api/explain-unknown-outcome';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { Submission } from '@app/core/async/submission';
import { IdentityService } from '@app/core/identity/identity.service';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PasswordRowComponent } from '@app/login/components/password-row/password-row.component';
import { BackButtonComponent } from '@app/shared/components/back-button/back-button.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { accountPasswordTexts } from './account-password.texts';

interface PasswordModel {
  OldPassword?: string;
  NewPassword?: string;
  SurePassword?: string;
}

/** Changes the account's password, as a page or as a forced step in a modal. */
@Component({
  selector: 'app-account-password',
  templateUrl: './account-password.page.html',
  imports: [PAGE_CONTROLS, PasswordRowComponent],
})
export class AccountPasswordPage {
  @Input() isOpenAsModal = false;
  @Input() isShowOldPassword = true;
  @ViewChild(BackButtonComponent) backButton?: BackButtonComponent;

  private readonly router = inject(Router);
  private readonly requests = injectRequests();
  private readonly destroyRef = inject(DestroyRef);
  private readonly overlay = injectOwnOverlay<'forgetPassword'>();

  readonly langOpt = localize(accountPasswordTexts);
  readonly identity = toSignal(inject(IdentityService).getIdentitySource());
  readonly loading = toSignal(inject(ApiService).getLoading());
  readonly passwordModel: PasswordModel = {};
  readonly submission = new Submission();

  readonly back = () => (this.isOpenAsModal ? this.overlay.close() : this.backButton?.popToPrePage());

  done(): Promise<void> {
    return this.submission.run(async () => {
      const Data = this.passwordModel;
      if (!Data.NewPassword) throw LanguageHelper.NewPasswordNullTip();
      if (Data.NewPassword !== Data.SurePassword) throw LanguageHelper.TwicePasswordNotEqualTip();
      await explainUnknownOutcome(() => this.requests.data('ApiPasswordUrl-Password-Modify', Data));
      AppHelper.removeQueryParamers('IsForceModifyPassword');
      // The user may have gone back while the server worked.
      if (!this.destroyRef.destroyed) await this.back();
      AppHelper.alert(this.langOpt.changed);
    });
  }

  async forgetPassword(): Promise<void> {
    if (this.isOpenAsModal) await this.overlay.close('forgetPassword');
    await this.router.navigate([AppHelper.getRoutePath('password-check'), { Id: this.identity()?.Id }]);
  }
}

@Component({
  selector: 'app-account-password-en',
  templateUrl: './account-password.page.html',
  imports: [PAGE_CONTROLS, PasswordRowComponent],
})
export class AccountPasswordEnPage extends AccountPasswordPage {}
