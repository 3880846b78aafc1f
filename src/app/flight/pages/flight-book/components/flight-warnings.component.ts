import { Component, Input } from '@angular/core';
import warning from '@icons/warning.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { FlightBookCombindInfo } from '../flight-book.models';
import { FlightBookTexts } from '../flight-book.texts';
import { NO_FRILLS_CARRIER } from '../rules/form';

/** What speaks against a block's flight: its airline's terms, and the policy rules that it breaks. */
@Component({
  selector: 'app-flight-book-warnings',
  template: `
    @if (block.segment?.Carrier === noFrillsCarrier) {
      <div class="ui-notice">{{ texts.noCompensation }}</div>
    }
    @if (block.brokenRules) {
      <div class="ui-notice">
        <ion-icon class="ui-sign is-over" name="warning" aria-hidden="true" />
        <p class="ui-broken">{{ texts.overPolicy }}{{ block.brokenRules }}</p>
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
export class FlightWarningsComponent {
  @Input({ required: true }) block!: FlightBookCombindInfo;
  @Input({ required: true }) texts!: FlightBookTexts;
  protected readonly noFrillsCarrier = NO_FRILLS_CARRIER;

  constructor() {
    addIcons({ warning });
  }
}
