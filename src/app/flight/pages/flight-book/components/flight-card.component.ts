import { Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import { chosenInsurance } from '@app/booking/form/prices';
import { present } from '@app/shared/optional-parts';
import { FlightRouteComponent } from '../../../page-parts/booking/flight-route.component';
import { mealText } from '../../../components/flight-row';
import { isAgreementFare } from '../../../rules/flight-list';
import { FlightBookCombindInfo } from '../flight-book.models';
import { flightBookDfTexts } from '../flight-book.texts';

/** A block's flight and what it costs, in the default style. */
@Component({
  selector: 'app-flight-book-card',
  templateUrl: './flight-card.component.html',
  styleUrl: './flight-card.component.scss',
  imports: [FlightRouteComponent],
})
export class FlightCardComponent implements OnChanges {
  @Input({ required: true }) block!: FlightBookCombindInfo;
  @Output() readonly showRules = new EventEmitter<void>();

  protected facts: string[] = [];
  protected readonly chosenInsurance = chosenInsurance;
  protected readonly langOpt = flightBookDfTexts;

  ngOnChanges(): void {
    const { segment = {}, cabin } = this.block;
    const { flightRow: texts } = this.langOpt;
    this.facts = present<string>(
      isAgreementFare(cabin) && texts.agreement,
      segment.AirlineName,
      segment.CodeShareNumber && texts.common + segment.CodeShareNumber,
      segment.Number,
      segment.FlyTimeName && segment.PlaneType && texts.planeType + segment.PlaneType,
      mealText(segment, texts),
      cabin?.Variables?.Baggage,
    );
  }
}
