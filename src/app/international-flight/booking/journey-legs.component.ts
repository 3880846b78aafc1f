import { Component, Input } from '@angular/core';
import { inBrackets } from '@app/shared/optional-parts';
import { ChosenLeg } from './journey-booking.models';
import { JourneyBookingTexts } from './journey-booking.texts';

/** The legs that are being booked, in the airports' local times. */
@Component({
  selector: 'app-journey-legs',
  template: `
    @for (leg of legs; track $index) {
      @let first = leg.route.fromSegment;
      <div class="leg">
        <span class="ui-tag">{{ langOpt.leg($index + 1) }}</span>
        <div>
          <b>
            @if (first?.AirlineSrc; as source) {
              <img #logo alt="" [src]="source" (error)="logo.hidden = true" />
            }
            {{ leg.fromCity?.CityName }} -- {{ leg.toCity?.CityName }} {{ inBrackets(first?.AirlineName) }}
          </b>
          <p class="ui-num">
            {{ first?.TakeoffTime?.slice(5, 16)?.replace('T', ' ') }} —
            {{ leg.route.toSegment?.ArrivalTime?.slice(11, 16) }}
            @if (leg.route.addDays && leg.route.addDays > 0) {
              <small>{{ langOpt.addDays(leg.route.addDays) }}</small>
            }
          </p>
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ui-gap-4);
    }
    .leg {
      display: flex;
      align-items: baseline;
      gap: var(--ui-gap-3);
    }
    span {
      flex: none;
    }
    p {
      margin: var(--ui-gap-1) 0 0;
      font-size: var(--ui-text-xl);
      word-spacing: 0.2em;
    }
    small {
      font: 400 var(--ui-text-xs) var(--ion-font-family);
      color: var(--ui-warning-text);
    }
    img {
      width: 16px;
      height: 16px;
      border-radius: 50%;
      vertical-align: -3px;
    }
  `,
  host: { class: 'ui-card__pad' },
})
export class JourneyLegsComponent {
  @Input({ required: true }) legs!: readonly ChosenLeg[];
  @Input({ required: true }) langOpt!: JourneyBookingTexts;

  protected readonly inBrackets = inBrackets;
}
