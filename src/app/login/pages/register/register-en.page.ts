import { Component } from '@angular/core';
import { SendCodeComponent } from '@app/shared/components/send-code/send-code.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { EntryRowComponent } from '../../components/entry-row/entry-row.component';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { DeferredCaptchaComponent } from '../../components/slidvalidate/deferred-captcha.component';
import { RegisterBasePage } from './register.base';
import { registerTexts } from './register.texts';

@Component({
  selector: 'app-register_en',
  templateUrl: './register.page.html',
  styles: 'ion-title { font-size: min(var(--ui-text-lg), 5vw); }',
  imports: [PAGE_CONTROLS, DeferredCaptchaComponent, EntryRowComponent, PrivacyConsentComponent, SendCodeComponent],
})
export class RegisterEnPage extends RegisterBasePage {
  readonly langOpt = registerTexts.english;
}
