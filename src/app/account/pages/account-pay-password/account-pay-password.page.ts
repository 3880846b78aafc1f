import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** An empty page for a payment password, which the server does not support. It keeps the route. No page links to it. */
@Component({
  selector: 'app-account-pay-password',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" />
        <ion-title>account-pay-password</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content />
  `,
  imports: [PAGE_CONTROLS],
})
export class AccountPayPasswordPage {}
