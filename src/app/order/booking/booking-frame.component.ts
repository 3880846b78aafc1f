import { Component, EventEmitter, Input, Output } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BookingTexts } from '@app/tmc/booking/booking.texts';
import { Bill } from '@app/tmc/booking/prices';
import { WaitingCheckPayComponent } from '../components/waiting-check-pay/waiting-check-pay.component';
import { BookFooterComponent } from './book-footer.component';
import type { BookingFlow } from './booking-flow';

type FrameTexts = BookFooterComponent['langOpt'] & Pick<BookingTexts, 'title' | 'requestFailed' | 'retry' | 'waiting'>;

/**
 * All of a booking page but its form, which is the content.
 * An element marked `heading` takes the title's place; one marked `footer` stands above the total.
 */
@Component({
  selector: 'app-booking-frame',
  templateUrl: './booking-frame.component.html',
  styles: `
    :host {
      display: contents;
    }
    @media (max-width: 359px) {
      ion-title {
        padding-inline: 44px var(--ui-gap-4);
      }
    }
    ion-content {
      --padding-bottom: var(--ui-gap-6);
    }
  `,
  imports: [PAGE_CONTROLS, BookFooterComponent, WaitingCheckPayComponent],
})
export class BookingFrameComponent {
  @Input({ required: true }) flow!: Omit<BookingFlow<unknown>, 'submit'>;
  @Input({ required: true }) langOpt!: FrameTexts;
  @Input({ required: true }) emptyText!: string;
  @Input({ required: true }) bills!: readonly Bill[];
  @Input() asksBeforeRetry = true;
  @Input() hasFeeCards = true;
  @Input() hasFeeCaption = true;
  @Input() isCaretDown = false;
  @Input() isCanSave = false;
  @Input() isDisabled = false;
  /** True for an agent's offline save. */
  @Output() readonly book = new EventEmitter<boolean>();

  /** By the price details and their shade. */
  protected get isCovered(): boolean {
    return this.flow.isShowFee && this.bills.length > 0;
  }
}
