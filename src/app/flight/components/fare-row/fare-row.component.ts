import { Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { PolicyButtonComponent } from '@app/booking/components/policy-button/policy-button.component';
import { PolicyColor } from '@app/booking/passengers/policy-color';
import { localize } from '@app/core/language/text-table';
import { present } from '@app/shared/optional-parts';
import { FlightPolicy } from '../../models/flight.models';
import { CabinTypePipe } from '../../pipes/cabin-type.pipe';
import { DiscountPipe } from '../../pipes/discount.pipe';
import { isAgreementFare } from '../../rules/flight-list';
import { fareRowTexts } from './fare-row.texts';

const FEW_SEATS = 10;

/** One cabin with its price, its booking button and what the policy says about it. */
@Component({
  selector: 'app-fare-row',
  templateUrl: './fare-row.component.html',
  styleUrl: './fare-row.component.scss',
  host: { class: 'ui-fare' },
  imports: [PolicyButtonComponent, CabinTypePipe, DiscountPipe],
})
export class FareRowComponent implements OnChanges {
  @Input() verdict: FlightPolicy = {};
  @Input() color: PolicyColor = 'secondary';
  @Input() isAgent = false;
  @Input() hasDiscount = true;
  /** Hides the booking class and the baggage, and always shows the number of seats left. */
  @Input() isBrief = false;
  /** Shown if the cabin has enough seats left. */
  @Input() plentyText = '';
  @Input() hint = '';
  @Output() readonly book = new EventEmitter<void>();
  @Output() readonly openRules = new EventEmitter<void>();
  protected readonly langOpt = localize(fareRowTexts);
  protected facts: string[] = [];
  protected marks: string[] = [];

  ngOnChanges(): void {
    const { Cabin } = this.verdict;
    const count = parseFloat(String(Cabin?.Count));
    const facts = this.isBrief
      ? [count >= 0 && this.langOpt.seats(count)]
      : [Cabin?.Variables?.Baggage, count < FEW_SEATS ? this.langOpt.fewSeats(count) : this.plentyText];
    this.facts = present<string>(...facts);
    this.marks = present<string>(
      isAgreementFare(Cabin) && this.langOpt.agreement,
      this.isAgent && !!Cabin?.FlightPolicy && this.langOpt.policyFare,
    );
  }
}
