import { SendCodeComponent } from '@app/shared/components/send-code/send-code.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { EntryRowComponent } from '../../components/entry-row/entry-row.component';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { DeferredCaptchaComponent } from '../../components/slidvalidate/deferred-captcha.component';

export const LOGIN_CONTROLS = [
  PAGE_CONTROLS,
  DeferredCaptchaComponent,
  EntryRowComponent,
  LazyLoadDirective,
  PrivacyConsentComponent,
  SendCodeComponent,
] as const;
