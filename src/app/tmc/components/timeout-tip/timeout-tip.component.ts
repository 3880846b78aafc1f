import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { timeoutTipTexts } from './timeout-tip.texts';

/** Tells the user that the prices on the screen are out of date. */
@Component({
  selector: 'app-timeout-tip',
  imports: [IonButton],
  template: `
    <h2>{{ langOpt.title }}</h2>
    <p>{{ langOpt.message }}</p>
    <ion-button expand="block" (click)="overlay.close()">{{ langOpt.close }}</ion-button>
  `,
  styles: `
    :host {
      display: block;
      padding: 24px 20px 16px;
      text-align: center;
    }
    h2 {
      margin: 0;
      font-size: var(--ui-text-lg);
      font-weight: 600;
    }
    p {
      margin: 12px 0 20px;
      line-height: 1.6;
      color: var(--ui-text-2);
    }
  `,
})
export class TimeoutTipComponent {
  protected readonly langOpt = localize(timeoutTipTexts);
  protected readonly overlay = injectOwnOverlay();
}
