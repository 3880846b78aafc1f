import { Component, Input } from '@angular/core';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { RoomBookingTexts } from '../../booking/room-booking.texts';

addIcons({ chevronDownOutline, chevronUpOutline });

/** A plan's terms on the booking page: in small print, or on a card that folds. */
@Component({
  selector: 'app-room-rules',
  template: `
    @if (fold) {
      <button
        type="button"
        class="ui-fold"
        [attr.aria-expanded]="fold.isShowRoomPlanRulesDesc"
        (click)="fold.isShowRoomPlanRulesDesc = !fold.isShowRoomPlanRulesDesc"
      >
        {{ langOpt.bookingRules }}
        <ion-icon
          aria-hidden="true"
          [name]="fold.isShowRoomPlanRulesDesc ? 'chevron-down-outline' : 'chevron-up-outline'"
        />
      </button>
    }
    @if (!fold || fold.isShowRoomPlanRulesDesc) {
      <section [class]="fold ? 'ui-card ui-card__pad' : 'notes'">
        <p>{{ rules }}</p>
        <p>{{ langOpt.toiletries }}</p>
      </section>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    p {
      margin: 0;
      font-size: var(--ui-text-sm);
      line-height: 1.7;
      color: var(--ui-text-2);
    }
    .notes {
      margin: var(--ui-gap-4) var(--ui-gutter) 0;
    }
  `,
  imports: [IonIcon],
})
export class RoomRulesComponent {
  @Input({ required: true }) langOpt!: RoomBookingTexts;
  @Input() rules = '';
  @Input() fold?: { isShowRoomPlanRulesDesc: boolean };
}
