import { Component } from '@angular/core';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BindingChannel, BindingStepsBasePage } from './binding-steps.base';
import { accountMobileEnTexts } from './binding-steps.texts';

/** Binds or replaces the mobile number in English. Unlike `AccountMobilePage`, it first verifies the old number. */
@Component({
  selector: 'app-account-mobile-en',
  templateUrl: './binding-steps.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS],
})
export class AccountMobileEnPage extends BindingStepsBasePage {
  readonly langOpt = accountMobileEnTexts;
  readonly channel: BindingChannel = {
    field: 'Mobile',
    inputMode: 'tel',
    load: 'ApiPasswordUrl-Mobile-Load',
    sendCode: 'ApiPasswordUrl-Mobile-SendCode',
    action: 'ApiPasswordUrl-Mobile-Action',
  };

  protected async finish(): Promise<void> {
    AppHelper.removeQueryParamers('IsForceBindMobile');
    AppHelper.alert(LanguageHelper.getBindMobileSuccess(), true);
    await this.back();
  }
}
