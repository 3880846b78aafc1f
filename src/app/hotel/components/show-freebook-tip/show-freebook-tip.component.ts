import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { textTable, localize } from '@app/core/language/text-table';
import { Overlays } from '@app/core/overlay/overlays';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';

const freebookTipTexts = textTable(
  {
    title: '随心住',
    lead: '超出差标的房间也能订：差标内的部分由公司支付，超出的部分由您自付。',
    company: '公司支付',
    own: '个人自付',
    limit: '差标',
    close: '知道了',
  },
  {
    title: 'Stay as you like',
    lead: 'Book a room above your policy: the company pays up to the limit, and you pay the rest.',
    company: 'Company pays',
    own: 'You pay',
    limit: 'Policy limit',
    close: 'Got it',
  },
);

/** Explains how the price of a free-book plan is shared. */
@Component({
  selector: 'app-show-freebook-tip',
  template: `
    <h2>{{ langOpt.title }}</h2>
    <p>{{ langOpt.lead }}</p>
    <div class="price" aria-hidden="true">
      <small>{{ langOpt.limit }}</small>
      <span class="company">{{ langOpt.company }}</span>
      <span class="own">{{ langOpt.own }}</span>
    </div>
    <ion-button fill="clear" color="secondary" (click)="overlay.close()">{{ langOpt.close }}</ion-button>
  `,
  styleUrl: './show-freebook-tip.component.scss',
  imports: [IonButton],
})
export class ShowFreebookTipComponent {
  protected readonly langOpt = localize(freebookTipTexts);
  protected readonly overlay = injectOwnOverlay();
}

/** Gives a function that opens the explanation. */
export function injectFreebookTip(): () => Promise<unknown> {
  const overlays = inject(Overlays);
  return () => overlays.openModal(ShowFreebookTipComponent, {}, { cssClass: 'freebook-tip' });
}
