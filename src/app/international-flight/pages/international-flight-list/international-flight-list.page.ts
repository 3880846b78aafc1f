import { Component } from '@angular/core';
import { InternationalFlightListBasePage } from './international-flight-list.base';
import { LIST_CONTROLS } from './international-flight-list.controls';
import { internationalListTexts } from './international-flight-list.texts';

/** The international fare list of the Chinese and the default style. */
@Component({
  selector: 'app-flight-list',
  templateUrl: './international-flight-list.page.html',
  styleUrls: ['../../../shared/long-list-host.scss', './international-flight-list.page.scss'],
  imports: [LIST_CONTROLS],
})
export class InternationalFlightListPage extends InternationalFlightListBasePage {
  readonly langOpt = internationalListTexts.chinese;
  protected readonly refusedFareTakesTaps = true;
  protected readonly marksRules = false;
}
