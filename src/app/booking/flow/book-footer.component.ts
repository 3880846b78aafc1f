import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { BookingTexts } from '../form/booking.texts';
import { Bill, totalOf } from '../form/prices';

addIcons({ chevronDownOutline, chevronUpOutline });

/** The total, the panel that explains it, and the buttons that book. */
@Component({
  selector: 'app-book-footer',
  templateUrl: './book-footer.component.html',
  styleUrl: './book-footer.component.scss',
  imports: [IonButton, IonFooter, IonIcon],
})
export class BookFooterComponent {
  @Input() bills: readonly Bill[] = [];
  @Input({ required: true }) langOpt!: Pick<BookingTexts, 'total' | 'feeDetails' | 'unit' | 'save' | 'submit'>;
  /** The bills stand side by side. */
  @Input() hasFeeCards = false;
  /** Whether words stand before the caret. */
  @Input() hasCaption = true;
  /** Whether the caret points down while the panel is closed. */
  @Input() isCaretDown = false;
  /** False while the form is loading. */
  @Input() isTotalKnown = true;
  @Input() isCanSave = false;
  @Input() isDisabled = false;
  @Input() isShowFee = false;
  @Output() readonly isShowFeeChange = new EventEmitter<boolean>();
  /** True for the save button, which only agents have. */
  @Output() readonly book = new EventEmitter<boolean>();

  protected get totalPrice(): number {
    return totalOf(this.bills);
  }
}
