import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SelectPassengerBasePage } from './select-passenger.base';
import { SELECTION_CONTROLS } from './select-passenger.controls';
import { selectPassengerTexts } from './select-passenger.texts';
import { defaultStyleRules } from './selection-rules';

/** Passenger selection as a modal over the flight pages. */
@Component({
  selector: 'app-select-flight-passenger',
  templateUrl: './select-passenger.page.html',
  styleUrl: './select-passenger.page.scss',
  imports: [PAGE_CONTROLS, SELECTION_CONTROLS],
})
export class SelectFlightPassengerComponent extends SelectPassengerBasePage {
  readonly langOpt = selectPassengerTexts.base;
  protected readonly selectionRules = defaultStyleRules;
}
