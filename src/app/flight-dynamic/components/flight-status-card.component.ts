import { Component, Input } from '@angular/core';
import airplane from '@icons/airplane.svg';
import chevronForward from '@icons/chevron-forward.svg';
import { IonIcon } from '@app/core/icons';
import { FlightView } from '../flight-status';

/** One flight as a card that can be tapped. */
@Component({
  selector: 'app-flight-status-card',
  template: `
    @if (flight) {
      @let isLate = hasStatus && flight.isLate;
      <button type="button" class="ui-card ui-card__pad" [class.is-marked]="isMarked">
        <span class="head">
          <b class="ui-num">{{ number || flight.FlightNumber }}</b>
          @if (hasStatus) {
            <span class="ui-state" [class]="isMarked ? '' : (flight.tone ?? '')">{{ flight.StatusName }}</span>
          } @else {
            <span>{{ flight.AirlineName }}</span>
          }
          <ion-icon aria-hidden="true" [icon]="chevronForward" />
        </span>
        <span class="ends">
          <span>{{ flight.FromAirportName }}</span>
          <ion-icon aria-hidden="true" [icon]="airplane" />
          <span>{{ flight.ToAirportName }}</span>
        </span>
        <span class="ui-route__times">
          <span [class.is-outdated]="isLate && flight.takeoff.estimated">{{ flight.takeoff.planned }}</span>
          <span class="ui-route__way">{{ hasStatus ? '' : '到达' }}</span>
          <span [class.is-outdated]="isLate && flight.arrival.estimated">{{ flight.arrival.planned }}</span>
        </span>
        @if (hasStatus) {
          <span class="ends" [class.is-news]="isLate">
            <span>预计起飞 {{ flight.takeoff.estimated }}</span>
            <span></span>
            <span>预计到达 {{ flight.arrival.estimated }}</span>
          </span>
        }
      </button>
    }
  `,
  styleUrls: ['./flight-status-card.component.scss', '../status-tones.scss'],
  imports: [IonIcon],
})
export class FlightStatusCardComponent {
  @Input({ required: true }) flight?: FlightView;
  /** Shown instead of the record's own number. */
  @Input() number = '';
  /** Shows status and estimates instead of the airline. */
  @Input() hasStatus = false;
  @Input() isMarked = false;

  protected readonly airplane = airplane;
  protected readonly chevronForward = chevronForward;
}
