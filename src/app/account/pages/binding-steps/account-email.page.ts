import { Component } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BindingChannel, BindingStepsBasePage } from './binding-steps.base';
import { accountEmailTexts } from './binding-steps.texts';

/** Binds or replaces the account's e-mail address. */
@Component({
  selector: 'app-account-email',
  templateUrl: './binding-steps.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS],
})
export class AccountEmailPage extends BindingStepsBasePage {
  readonly langOpt = accountEmailTexts.chinese;
  readonly channel: BindingChannel = {
    field: 'Email',
    inputMode: 'email',
    load: 'ApiPasswordUrl-Email-Load',
    sendCode: 'ApiPasswordUrl-Email-SendCode',
    action: 'ApiPasswordUrl-Email-Action',
  };

  protected async finish(): Promise<void> {
    await AppHelper.alert(LanguageHelper.getBindEmailSuccess(), true);
    await this.back();
  }
}

@Component({
  selector: 'app-account-email-en',
  templateUrl: './binding-steps.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS],
})
export class AccountEmailEnPage extends AccountEmailPage {
  override readonly langOpt = accountEmailTexts.english;
}
