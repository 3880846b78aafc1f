import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlyListItemComponent } from '../../components/fly-list-item/fly-list-item.component';
import { SelectedFlightBookInfosBasePage } from './selected-flight-bookinfos.base';
import { chosenFlightsTexts } from './selected-flight-bookinfos.texts';

/** The chosen flights in English. */
@Component({
  selector: 'app-selected-flight-bookinfos_en',
  templateUrl: './selected-flight-bookinfos.page.html',
  styleUrls: ['../../../booking/components/chosen-offers.scss', './selected-flight-bookinfos.page.scss'],
  imports: [PAGE_CONTROLS, FlyListItemComponent],
})
export class SelectedFlightBookInfosEnPage extends SelectedFlightBookInfosBasePage {
  readonly langOpt = chosenFlightsTexts.english;
}
