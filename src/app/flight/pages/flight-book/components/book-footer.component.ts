import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { FlightBookForm } from '../flight-book.models';
import { FlightBookTexts } from '../flight-book.texts';
import { calcTotalPrice, chosenInsurance, getPassengerServiceFee } from '../rules/prices';

/** The total, the panel that explains it, and the buttons that book. */
@Component({
  selector: 'app-flight-book-footer',
  templateUrl: './book-footer.component.html',
  styleUrl: './book-footer.component.scss',
  imports: [IonButton, IonFooter, IonIcon],
})
export class BookFooterComponent {
  @Input() form?: FlightBookForm;
  @Input({ required: true }) texts!: FlightBookTexts;
  /** The blocks' fees stand side by side, each with the whole document number. */
  @Input() hasFeeCards = false;
  @Input() isDisabled = false;
  @Input() isShowFee = false;
  @Output() readonly isShowFeeChange = new EventEmitter<boolean>();
  /** True for an agent's offline save. */
  @Output() readonly book = new EventEmitter<boolean>();

  protected readonly chosenInsurance = chosenInsurance;
  protected readonly serviceFeeOf = getPassengerServiceFee;

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
  }

  /** Never stored, so that it cannot fall behind the form. */
  protected get totalPrice(): number {
    return this.form ? calcTotalPrice(this.form) : 0;
  }
}
