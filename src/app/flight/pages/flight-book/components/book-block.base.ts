import { Directive, EventEmitter, Input, Output, inject } from '@angular/core';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { addIcons } from '@app/core/icons';
import { TravelNumberChoice, takeTravelApplication } from '@app/tmc/booking/out-numbers';
import { InsuranceProductEntity } from '../../../models/flight-booking.models';
import { FlightBookRequests } from '../flight-book-requests';
import { FlightBookCombindInfo, FlightBookForm } from '../flight-book.models';

/** One passenger on one flight. It writes into the page's own block, and leaves to the page what differs by page. */
@Directive()
export abstract class BookBlockBase {
  @Input({ required: true }) block!: FlightBookCombindInfo;
  @Input({ required: true }) form!: FlightBookForm;
  @Output() readonly showRules = new EventEmitter<void>();
  @Output() readonly showInsurance = new EventEmitter<InsuranceProductEntity>();
  @Output() readonly pickApprover = new EventEmitter<void>();

  private readonly requests = inject(FlightBookRequests);

  constructor() {
    addIcons({ chevronDownOutline, chevronUpOutline });
  }

  protected onModify(): Promise<void> {
    return this.requests.loadCredentials(this.block, this.form);
  }

  protected onSelectTravelNumber(choice: TravelNumberChoice): void {
    takeTravelApplication(this.block, choice);
  }
}
