import { Component } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** The terms of quick payment and of a guarantee by credit card. */
@Component({
  selector: 'app-guarantee-agreement',
  templateUrl: './guarantee-agreement.component.html',
  styles: `
    ion-content {
      --padding-bottom: var(--ui-gap-6);
    }
    h2 {
      margin: 0;
      font-size: var(--ui-text-lg);
      font-weight: 600;
    }
    p {
      margin: var(--ui-gap-3) 0 0;
      line-height: 1.7;
    }
    div p {
      margin: var(--ui-gap-1) 0 0 var(--ui-gap-2);
    }
  `,
  imports: [PAGE_CONTROLS],
})
export class GuaranteeAgreementComponent {
  private readonly overlay = injectOwnOverlay();

  protected readonly back = () => this.overlay.close();
}
