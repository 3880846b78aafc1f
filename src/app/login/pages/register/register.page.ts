import { Component } from '@angular/core';
import { SendCodeComponent } from '@app/shared/components/send-code/send-code.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { EntryRowComponent } from '../../components/entry-row/entry-row.component';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { DeferredCaptchaComponent } from '../../components/slidvalidate/deferred-captcha.component';
import { RegisterBasePage } from './register.base';
import { registerTexts } from './register.texts';

/** The Chinese registration page. */
@Component({
  selector: 'app-register',
  templateUrl: './register.page.html',
  imports: [PAGE_CONTROLS, DeferredCaptchaComponent, EntryRowComponent, PrivacyConsentComponent, SendCodeComponent],
})
export class RegisterPage extends RegisterBasePage {
  readonly langOpt = registerTexts.chinese;
}
