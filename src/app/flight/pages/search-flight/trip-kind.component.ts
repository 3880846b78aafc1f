import { Component, EventEmitter, Input, Output } from '@angular/core';
import { FlightSearchTexts, flightSearchTexts } from '../../flight-search.texts';

/** The switch between one way and round trip. It reports every tap, also on the item that is marked. */
@Component({
  selector: 'app-trip-kind',
  template: `
    @for (isOneWay of [true, false]; track isOneWay) {
      <button
        type="button"
        [class.is-on]="isOneWay === isSingle"
        [attr.aria-pressed]="isOneWay === isSingle"
        [disabled]="disabled"
        (click)="choose.emit(isOneWay)"
      >
        {{ isOneWay ? langOpt.oneWay : langOpt.roundTrip }}
      </button>
    }
  `,
  styles: `
    button {
      padding-inline: var(--ui-gap-3);
    }
    button:disabled {
      color: var(--ui-text-3);
    }
  `,
  host: { class: 'ui-choice' },
})
export class TripKindComponent {
  @Input() langOpt: FlightSearchTexts = flightSearchTexts.chinese;
  @Input() isSingle = true;
  @Input() disabled = false;
  /** True for one way. */
  @Output() readonly choose = new EventEmitter<boolean>();
}
