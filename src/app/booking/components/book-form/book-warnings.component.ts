import { Component, Input } from '@angular/core';
import warning from '@icons/warning.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { BookingTexts } from '../../form/booking.texts';
import { BookingBlock } from '../../form/form.models';

addIcons({ warning });

/** The warnings about a block's offer: the supplier's terms, and the policy rules that it breaks. */
@Component({
  selector: 'app-book-warnings',
  template: `
    @if (warning) {
      <div class="ui-notice">{{ warning }}</div>
    }
    @if (block.brokenRules) {
      <div class="ui-notice">
        <ion-icon class="ui-sign is-over" name="warning" aria-hidden="true" />
        <p class="ui-broken">{{ langOpt.overPolicy }}{{ block.brokenRules }}</p>
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    div {
      border-top: 1px solid var(--ui-line);
      font-size: var(--ui-text-sm);
      color: var(--ui-warning-text);
    }
  `,
  imports: [IonIcon],
})
export class BookWarningsComponent {
  @Input({ required: true }) block!: BookingBlock;
  @Input({ required: true }) langOpt!: BookingTexts;
  @Input() warning = '';
}
