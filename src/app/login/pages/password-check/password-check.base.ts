import { Directive, inject } from '@angular/core';
import { injectOpenPage } from '@app/core/routing/open-page';
import { plainMobile } from '@app/core/typed-text';
import { PasswordRecoveryService } from '../../password-recovery.service';
import { RecoveryStep } from '../../recovery-step';
import { PasswordCheckTexts } from './password-check.texts';

/** Asks for the account whose password is forgotten, and loads the ways to verify its owner. */
@Directive()
export abstract class PasswordCheckBasePage {
  abstract readonly langOpt: PasswordCheckTexts;
  readonly step = new RecoveryStep();
  name = '';
  isShowImageCode = false;

  private readonly openPage = injectOpenPage();
  private readonly recoveryService = inject(PasswordRecoveryService);

  async onSlideEvent(isPassed: boolean): Promise<void> {
    if (!isPassed) return;
    // Closes the captcha at once, so that the user does not have to wait for a slow server behind it.
    this.isShowImageCode = false;
    const Name = plainMobile(this.name.trim());
    if (!Name) {
      this.step.message = this.langOpt.account;
      return;
    }
    await this.step.run(
      () => this.recoveryService.check(Name),
      (account) => {
        if (!account) return;
        this.openPage('password-valid', { Name, ValidTypes: JSON.stringify(account.ValidTypes ?? []) });
      },
    );
  }
}
