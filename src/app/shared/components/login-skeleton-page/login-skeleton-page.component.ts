import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSkeletonText } from '@ionic/angular/ion-skeleton-text';
import { textTable, localize } from '@app/core/language/text-table';
import { OrComponent } from '../or/or.component';

const loginSkeletonTexts = textTable({ thirdParty: '第三方登录' }, { thirdParty: 'Third-party login' });

/** The outline of the login form, shown while it is not yet known whether the form is needed. */
@Component({
  selector: 'app-login-skeleton-page',
  templateUrl: './login-skeleton-page.component.html',
  styleUrl: './login-skeleton-page.component.scss',
  imports: [IonContent, IonSkeletonText, OrComponent],
})
export class LoginSkeletonPageComponent {
  protected readonly langOpt = localize(loginSkeletonTexts);
}
