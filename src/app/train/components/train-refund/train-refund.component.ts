import { Component, Input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { TrainRefundInfo } from '../../train.models';
import { trainTexts } from '../../train.texts';
import { TrainTicketComponent } from '../train-ticket/train-ticket.component';

/** Shows the ticket that is about to be refunded, and closes with true when the traveller confirms. */
@Component({
  selector: 'app-train-refund',
  template: `
    <h2>{{ langOpt.refundTitle }}</h2>
    <app-train-ticket [train]="info" [order]="info" [passenger]="info" />
    <footer>
      <ion-button color="light" (click)="overlay.close(false)">{{ langOpt.keepTicket }}</ion-button>
      <ion-button color="danger" (click)="overlay.close(true)">{{ langOpt.confirmRefund }}</ion-button>
    </footer>
  `,
  styleUrl: '../../../../theme/_panel.scss',
  imports: [IonButton, TrainTicketComponent],
})
export class TrainRefundComponent {
  @Input() info?: TrainRefundInfo;

  protected readonly langOpt = localize(trainTexts);
  protected readonly overlay = injectOwnOverlay<boolean>();
}
