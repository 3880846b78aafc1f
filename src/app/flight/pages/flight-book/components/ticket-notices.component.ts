import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import closeOutline from '@icons/close-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { EmbeddedPages } from '@app/shared/embedded-page/embedded-pages.service';
import { TicketNotice } from '../flight-book.models';
import { flightBookDfTexts } from '../flight-book.texts';

/** The question for consent to the ticket notices, and the list of them, which can open above it. */
@Component({
  selector: 'app-flight-book-notices',
  templateUrl: './ticket-notices.component.html',
  styleUrl: './ticket-notices.component.scss',
  imports: [IonButton, IonIcon, IonItem],
})
export class TicketNoticesComponent {
  @Input() notices: TicketNotice[] = [];
  @Input() isAsking = false;
  @Input() isListShown = false;
  @Output() readonly isAskingChange = new EventEmitter<boolean>();
  @Output() readonly isListShownChange = new EventEmitter<boolean>();
  @Output() readonly agree = new EventEmitter<void>();

  protected readonly texts = flightBookDfTexts;
  private readonly embeddedPages = inject(EmbeddedPages);

  constructor() {
    addIcons({ closeOutline });
  }

  protected onReadAgreement(hasAgreed: boolean): void {
    if (hasAgreed) this.agree.emit();
    this.isAskingChange.emit(false);
  }

  protected async onJumpPage(url: string): Promise<void> {
    if (url) await this.embeddedPages.open({ url, title: this.texts.notices, isHideTitle: false });
  }
}
