import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TicketConsent, consentTexts } from './ticket-consent';

/** The checkbox in the footer for the ticket notices, with a link to them. */
@Component({
  selector: 'app-flight-book-consent',
  template: `
    <ion-checkbox
      labelPlacement="end"
      [checked]="consent.hasAgreed"
      (ionChange)="consent.hasAgreed = $event.detail.checked"
      >{{ haveRead }}</ion-checkbox
    >
    <button type="button" class="ui-link" (click)="consent.isTicketShow = true">{{ linkText }}</button>
  `,
  styleUrl: '../../../booking/components/book-form/_rows.scss',
  styles: `
    :host {
      gap: var(--ui-gap-1);
    }
    ion-checkbox::part(label) {
      margin-inline: var(--ui-gap-3) 0;
    }
  `,
  host: { class: 'ui-pay__agree' },
  imports: [IonCheckbox],
})
export class ConsentRowComponent {
  @Input({ required: true }) consent!: TicketConsent;
  @Input() linkText = consentTexts.notices;
  protected readonly haveRead = consentTexts.haveRead;
}
