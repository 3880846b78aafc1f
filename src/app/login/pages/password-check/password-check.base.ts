import { Directive, inject } from '@angular/core';
import { injectOpenPage } from '@app/core/routing/open-page';
import { plainMobile } from '@app/core/typed-text';
import { PasswordRecoveryService } from '../../password-recovery.service';
import { RecoveryStep } from '../../recovery-step';
import { PasswordCheckTexts } from './password-check.texts';

/** Asks whose password is forgotten, and finds the ways in which that account can prove itself. */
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
    // At once: a slow server would keep the user behind the captcha.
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
