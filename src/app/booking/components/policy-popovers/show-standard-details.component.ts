import { Component, Input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { policyPopoverTexts } from './policy-popovers.texts';

/** Shows the rules of the user's travel policy, one on each line. */
@Component({
  selector: 'app-show-standard-details',
  template: `
    <h2>{{ title || langOpt.standard }}</h2>
    <ol>
      @for (rule of details; track $index) {
        <li>{{ rule }}</li>
      }
    </ol>
    <ion-button expand="block" (click)="overlay.close()">{{ langOpt.confirm }}</ion-button>
  `,
  styleUrl: './policy-popovers.scss',
  imports: [IonButton],
})
export class ShowStandardDetailsComponent {
  @Input() title = '';
  @Input() details: string[] = [];

  protected readonly langOpt = localize(policyPopoverTexts);
  protected readonly overlay = injectOwnOverlay();
}
