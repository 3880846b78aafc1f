import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { loadingTexts } from '../loading/loading.texts';

/** Shows why a request failed, with a button to retry. */
@Component({
  selector: 'app-load-failure',
  template: `
    <div class="ui-empty" role="alert" [class.is-compact]="isCompact">
      @if (heading) {
        <p>{{ heading }}</p>
      }
      <p [class.ui-hint]="heading">{{ message }}</p>
      <ion-button [fill]="isCompact ? 'outline' : 'solid'" (click)="retry.emit()">{{ retryText }}</ion-button>
    </div>
    @if (!isCompact) {
      <div class="ui-foothills"></div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin: var(--ui-gap-3) 32px;
      overflow-wrap: anywhere;
    }
    p + p {
      margin-top: 0;
    }
    .is-compact {
      padding: var(--ui-gap-2) 0 var(--ui-gap-4);
      ion-button {
        margin-top: 0;
      }
    }
    .ui-foothills {
      z-index: -1;
    }
  `,
  imports: [IonButton],
})
export class LoadFailureComponent {
  /** The error of the request, or a text. */
  @Input() reason: unknown;
  /** Shown above the reason. */
  @Input() heading = '';
  @Input() retryText = localize(loadingTexts).retry;
  /** For a place below other content, in a card or in a sheet, instead of a whole page. */
  @Input() isCompact = false;
  @Output() readonly retry = new EventEmitter<void>();

  protected get message(): string {
    return AppHelper.getMsg(this.reason);
  }
}
