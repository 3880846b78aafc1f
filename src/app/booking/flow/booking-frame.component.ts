import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { localize, textTable } from '@app/core/language/text-table';
import { WaitingCheckPayComponent } from '@app/order/components/waiting-check-pay/waiting-check-pay.component';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { BookingTexts } from '../form/booking.texts';
import { Bill } from '../form/prices';
import { BookFooterComponent } from './book-footer.component';
import type { BookingFlow } from './booking-flow';

const texts = textTable({ chooseAgain: '重新选择' }, { chooseAgain: 'Choose again' });

type FrameTexts = BookFooterComponent['langOpt'] & Pick<BookingTexts, 'title' | 'requestFailed' | 'retry' | 'waiting'>;

/**
 * Everything on a booking page except its form, which is the content.
 * An element with the attribute `heading` replaces the title. One with `footer` is shown above the total.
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
    // Room for the traveller's sticky name. It would otherwise cover a row that gets the focus by Shift+Tab.
    ion-content::part(scroll) {
      scroll-padding-top: 100px;
    }
  `,
  imports: [PAGE_CONTROLS, BookFooterComponent, WaitingCheckPayComponent],
  host: { '(document:backbutton)': 'hasLostCover = !flow.mayLeave' },
})
export class BookingFrameComponent {
  @Input({ required: true }) flow!: Omit<BookingFlow<unknown>, 'submit'>;
  @Input({ required: true }) langOpt!: FrameTexts;
  @Input({ required: true }) emptyText!: string;
  /** Where the user can choose again when the form is empty, as after a reload. */
  @Input({ required: true }) searchPath!: string;
  @Input({ required: true }) bills!: readonly Bill[];
  @Input() asksBeforeRetry = true;
  @Input() hasFeeCards = true;
  @Input() hasFeeCaption = true;
  @Input() isCaretDown = false;
  @Input() isCanSave = false;
  @Input() isDisabled = false;
  /** True for the save button, which only agents have. */
  @Output() readonly book = new EventEmitter<boolean>();

  protected readonly chooseAgain = localize(texts).chooseAgain;
  protected readonly navController = inject(NavController);
  /** The back button has closed the loading overlay while an order is running. The page then shows its own overlay. */
  protected hasLostCover = false;

  /** True while the price details are open or an order is running. The keyboard could still reach the form behind the overlay. */
  protected get isCovered(): boolean {
    return !this.flow.mayLeave || (this.flow.isShowFee && this.bills.length > 0);
  }
}
