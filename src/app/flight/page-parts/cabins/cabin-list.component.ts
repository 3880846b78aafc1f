import { Component, EventEmitter, Input, OnChanges, Output, SimpleChanges } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { localize } from '@app/core/language/text-table';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { PolicyEntity } from '@app/tmc/models/staff.models';
import { FareRowComponent } from '../../components/fare-row/fare-row.component';
import { FlightPolicy } from '../../models/flight.models';
import { policyHint } from '../../rules/flight-policy';
import { CabinTab, cabinTabs } from './cabin-tabs';
import { cabinsTexts } from './flight-item-cabins.texts';

/** A flight's cabins in their two tabs. */
@Component({
  selector: 'app-cabin-list',
  templateUrl: './cabin-list.component.html',
  styles: `
    :host {
      display: block;
      padding-bottom: calc(var(--ui-gap-6) + var(--ion-safe-area-bottom, 0px));
    }
    .ui-card {
      margin-top: var(--ui-gap-2);
    }
  `,
  imports: [PAGE_CONTROLS, IonSegment, IonSegmentButton, FareRowComponent],
})
export class CabinListComponent implements OnChanges {
  @Input() cabins: FlightPolicy[] = [];
  /** The policy of the passenger whose verdicts colour the cabins. */
  @Input() policy?: PolicyEntity;
  /** Shown below the cabins that have no policy verdict. */
  @Input() unjudgedHint = '';
  /** Shown if a cabin has enough seats left. */
  @Input() plentyText = '';
  @Input() langOpt = localize(cabinsTexts);
  @Input() isAgent = false;
  @Input() hasDiscount = true;
  @Output() readonly book = new EventEmitter<FlightPolicy>();
  @Output() readonly openRules = new EventEmitter<FlightPolicy>();
  protected readonly policyHint = policyHint;
  protected segmenttype?: CabinTab;
  protected vmCabins: FlightPolicy[] = [];
  private tabs = cabinTabs([]);

  ngOnChanges(changes: SimpleChanges): void {
    if (!changes['cabins']) return;
    this.tabs = cabinTabs(this.cabins);
    this.onSegmentChanged((['normal', 'others'] as const).find((tab) => this.tabs[tab].length));
  }

  onSegmentChanged(tab: unknown): void {
    this.segmenttype = tab === 'normal' || tab === 'others' ? tab : undefined;
    this.vmCabins = this.segmenttype ? this.tabs[this.segmenttype] : [];
  }
}
