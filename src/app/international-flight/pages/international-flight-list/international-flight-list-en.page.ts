import { Component } from '@angular/core';
import { PolicyButtonComponent } from '@app/booking/components/policy-button/policy-button.component';
import { SortBarComponent } from '@app/shared/components/sort-bar/sort-bar.component';
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { UnfoldedDirective } from '@app/shared/directives/unfolded.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightListItemComponent } from '../../components/flight-list-item/flight-list-item.component';
import { InternationalFlightListBasePage } from './international-flight-list.base';
import { internationalListTexts } from './international-flight-list.texts';

/** The international fare list in English. */
@Component({
  selector: 'app-flight-list',
  templateUrl: './international-flight-list.page.html',
  styleUrls: ['../../../shared/long-list-host.scss', './international-flight-list.page.scss'],
  imports: [
    PAGE_CONTROLS,
    FlightListItemComponent,
    MarkableDirective,
    PolicyButtonComponent,
    SortBarComponent,
    UnfoldedDirective,
  ],
})
export class InternationalFlightListEnPage extends InternationalFlightListBasePage {
  readonly langOpt = internationalListTexts.english;
  protected readonly refusedFareTakesTaps = false;
  protected readonly marksRules = true;
}
