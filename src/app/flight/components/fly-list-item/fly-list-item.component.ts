import { Component, Input, OnChanges } from '@angular/core';
import airplane from '@icons/airplane.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { localize } from '@app/core/language/text-table';
import { FlightPolicy, FlightSegmentEntity } from '../../models/flight.models';
import { FlightPricePipe } from '../../pipes/flight-price.pipe';
import { addoneday } from '../../rules/flight-times';
import { mealText, showAgreement } from '../flight-row';
import { FlightRowTexts, chosenFlightRowTexts } from '../flight-row.texts';

addIcons({ airplane });

/** A chosen flight with all its facts. It brings no padding: the card around it does. */
@Component({
  selector: 'app-fly-list-item',
  templateUrl: './fly-list-item.component.html',
  styleUrls: ['../flight-row.scss', './fly-list-item.component.scss'],
  imports: [IonIcon, FlightPricePipe],
})
export class FlyListItemComponent implements OnChanges {
  @Input() flightSegment?: FlightSegmentEntity;
  @Input() flightPolicy?: FlightPolicy;
  /** Hides the price, which the page shows itself. */
  @Input() showDetails = false;
  @Input() isAgreement = false;
  @Input() langOpt: FlightRowTexts = localize(chosenFlightRowTexts);
  dayTip = '';
  meal = '';

  ngOnChanges(): void {
    this.dayTip = addoneday(this.flightSegment ?? {});
    this.meal = mealText(this.flightSegment ?? {}, this.langOpt);
  }

  onShowAgreement(event: Event): void {
    showAgreement(event, this.langOpt);
  }
}
