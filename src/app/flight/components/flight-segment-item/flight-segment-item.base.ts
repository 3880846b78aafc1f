import { Directive, Input, OnChanges } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { FlightSegmentEntity } from '../../models/flight.models';
import { isAgreementFare } from '../../rules/flight-list';
import { mealText, showAgreement } from '../flight-row';
import { FlightRowTexts, flightRowTexts } from '../flight-row.texts';

/** One flight of a list; a variant adds the layout. */
@Directive()
export abstract class FlightSegmentItemComponent implements OnChanges {
  @Input() segment?: FlightSegmentEntity;
  @Input() isHasFiltered = false;
  @Input() isRecomendSegment = false;
  @Input() isShowPrice = true;
  @Input() langOpt: FlightRowTexts = localize(flightRowTexts);
  isHasAgreement = false;
  meal = '';

  ngOnChanges(): void {
    this.isHasAgreement = !!this.segment?.Cabins?.some(isAgreementFare);
    this.meal = this.segment ? mealText(this.segment, this.langOpt) : '';
  }

  onShowAgreement(event: Event): void {
    showAgreement(event, this.langOpt);
  }
}
