import { Component } from '@angular/core';
import { InternationalFlightListBasePage } from './international-flight-list.base';
import { LIST_CONTROLS } from './international-flight-list.controls';
import { internationalListTexts } from './international-flight-list.texts';

/** The international fare list in English. */
@Component({
  selector: 'app-flight-list',
  templateUrl: './international-flight-list.page.html',
  styleUrls: ['../../../shared/long-list-host.scss', './international-flight-list.page.scss'],
  imports: [LIST_CONTROLS],
})
export class InternationalFlightListEnPage extends InternationalFlightListBasePage {
  readonly langOpt = internationalListTexts.english;
  protected readonly refusedFareTakesTaps = false;
  protected readonly marksRules = true;
}
