import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { DeferredCaptchaComponent } from '../../components/slidvalidate/deferred-captcha.component';

export const LOGIN_CONTROLS = [
  PAGE_CONTROLS,
  FORM_CONTROLS,
  DeferredCaptchaComponent,
  LazyLoadDirective,
  PrivacyConsentComponent,
] as const;
