import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { FORM_CONTROLS } from '@app/shared/form-controls';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { LazyLoadDirective } from '@app/shared/pictures/lazy-load.directive';
import { PrivacyConsentComponent } from '../../components/privacy-consent/privacy-consent.component';
import { SlidvalidateComponent } from '../../components/slidvalidate/slidvalidate.component';

export const LOGIN_CONTROLS = [
  PAGE_CONTROLS,
  FORM_CONTROLS,
  SlidvalidateComponent,
  IonSegment,
  IonSegmentButton,
  LazyLoadDirective,
  PrivacyConsentComponent,
] as const;
