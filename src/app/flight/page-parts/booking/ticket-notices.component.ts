import { Component, Input, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonItem } from '@ionic/angular/ion-item';
import closeOutline from '@icons/close-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { EmbeddedPages } from '@app/shared/embedded-page/embedded-pages.service';
import { PanelFocusDirective } from './panel-focus.directive';
import { TicketConsent, consentTexts } from './ticket-consent';

addIcons({ closeOutline });

/** The question for consent to the ticket notices, and the list of them, which can open above it. */
@Component({
  selector: 'app-flight-book-notices',
  templateUrl: './ticket-notices.component.html',
  styleUrl: './ticket-notices.component.scss',
  imports: [IonButton, IonIcon, IonItem, PanelFocusDirective],
  host: { '(keydown.escape)': 'consent.closePanel()' },
})
export class TicketNoticesComponent {
  @Input({ required: true }) consent!: TicketConsent;

  protected readonly langOpt = consentTexts;
  private readonly embeddedPages = inject(EmbeddedPages);

  protected async onJumpPage(url: string): Promise<void> {
    if (url) await this.embeddedPages.open({ url, namedBy: 'us', title: this.langOpt.notices, isHideTitle: false });
  }
}
