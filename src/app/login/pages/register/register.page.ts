import { Component } from '@angular/core';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { PasswordRowComponent } from '../../components/password-row/password-row.component';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { SlidvalidateComponent } from '../../components/slidvalidate/slidvalidate.component';
import { RegisterBasePage } from './register.base';
import { registerTexts } from './register.texts';

/** The Chinese registration page. */
@Component({
  selector: 'app-register',
  templateUrl: './register.page.html',
  imports: [PAGE_CONTROLS, FORM_CONTROLS, PasswordRowComponent, PrivacyConsentComponent, SlidvalidateComponent],
})
export class RegisterPage extends RegisterBasePage {
  readonly langOpt = registerTexts.chinese;
}
