import { Component, EventEmitter, Input, Output } from '@angular/core';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';

@Component({
  selector: 'app-notice-header',
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start"><ion-button (click)="overlay.close()">取消</ion-button></ion-buttons>
        <ion-title>{{ heading }}</ion-title>
        <ion-buttons slot="end"><ion-button [disabled]="isWaiting" (click)="send.emit()">发送</ion-button></ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
  imports: [PAGE_CONTROLS],
})
export class NoticeHeaderComponent {
  @Input() heading = '';
  @Input() isWaiting = false;
  @Output() readonly send = new EventEmitter<void>();

  protected readonly overlay = injectOwnOverlay();
}
