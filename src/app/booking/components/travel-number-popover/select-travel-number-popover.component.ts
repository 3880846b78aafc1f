import { Component, Input } from '@angular/core';
import checkmark from '@icons/checkmark.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { TravelUrlInfo } from '@app/tmc/models/booking.models';

addIcons({ checkmark });

/** A passenger's travel applications; one tap picks the one to book under. */
@Component({
  selector: 'app-select-travel-number-popover',
  template: `
    @for (info of travelInfos; track $index) {
      <button type="button" [attr.aria-pressed]="!!info.checked" (click)="onSelect(info)">
        <span class="number ui-num">
          {{ info.TravelNumber }}
          @if (info.checked) {
            <ion-icon name="checkmark" aria-hidden="true" />
          }
        </span>
        @for (trip of info.Trips; track $index) {
          <span class="trip">{{ trip }}</span>
        }
      </button>
    }
  `,
  styleUrl: './select-travel-number-popover.component.scss',
  host: { class: 'ui-rows' },
  imports: [IonIcon],
})
export class SelectTravelNumberPopoverComponent {
  @Input() travelInfos: TravelUrlInfo[] = [];
  private readonly overlay = injectOwnOverlay<TravelUrlInfo>();

  protected onSelect(picked: TravelUrlInfo): Promise<void> {
    this.travelInfos.forEach((info) => (info.checked = info === picked));
    return this.overlay.close(picked);
  }
}
