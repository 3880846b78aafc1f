import { Component, Input } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { WebFrameComponent } from '@app/shared/embedded-page/web-frame.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

/** The insurer's own page about an insurance, as a modal. */
@Component({
  selector: 'app-insuranc-open-url',
  template: `
    <ion-header>
      <ion-toolbar>
        <app-back-button slot="start" [backFn]="back" />
        <ion-title>{{ title }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <app-web-frame namedBy="us" [url]="url" [heading]="title" (refuse)="back()" />
  `,
  imports: [PAGE_CONTROLS, WebFrameComponent],
})
export class InsuranceOpenUrlComponent {
  @Input() url = '';
  @Input() title?: string;

  private readonly overlay = injectOwnOverlay();
  protected readonly back = () => this.overlay.close();
}
