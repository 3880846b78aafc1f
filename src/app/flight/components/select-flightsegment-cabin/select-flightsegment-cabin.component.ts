import { Component, Input, inject } from '@angular/core';
import { PolicyKeyComponent } from '@app/booking/components/policy-key/policy-key.component';
import { PolicyColor, policyColor } from '@app/booking/passengers/policy-color';
import { textTable, localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightPolicy, FlightSegmentEntity } from '../../models/flight.models';
import { FlightFareRules } from '../../state/flight-fare-rules';
import { FareRowComponent } from '../fare-row/fare-row.component';
import { FlyListItemComponent } from '../fly-list-item/fly-list-item.component';

const cabinListTexts = textTable({ title: '请选择舱位' }, { title: 'Choose a cabin' });

/** Offers cabins of one flight and closes with the one that is booked. */
@Component({
  selector: 'app-select-flightsegment-cabin',
  templateUrl: './select-flightsegment-cabin.component.html',
  styles: `
    ion-title {
      padding-inline: 48px;
    }
    h2 {
      margin: 0 0 var(--ui-gap-3);
      font-size: var(--ui-text-lg);
      font-weight: 600;
      text-align: center;
    }
  `,
  imports: [PAGE_CONTROLS, FareRowComponent, FlyListItemComponent, PolicyKeyComponent],
})
export class SelectFlightsegmentCabinComponent {
  @Input() policiedCabins: FlightPolicy[] = [];
  @Input() flightSegment?: FlightSegmentEntity;
  @Input() isAgent = false;
  protected readonly langOpt = localize(cabinListTexts);
  private readonly fareRules = inject(FlightFareRules);
  private readonly overlay = injectOwnOverlay<FlightPolicy>();

  readonly back = () => this.overlay.close();

  bookColor(verdict: FlightPolicy): PolicyColor {
    return verdict.Rules?.length ? policyColor(verdict) : 'success';
  }

  onBookTicket(verdict: FlightPolicy): Promise<void> {
    return this.overlay.close(verdict);
  }

  openrules({ Cabin }: FlightPolicy): Promise<void> {
    return this.fareRules.showFareRules(Cabin);
  }
}
