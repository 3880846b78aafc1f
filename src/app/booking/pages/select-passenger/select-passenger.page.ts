import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SelectPassengerBasePage } from './select-passenger.base';
import { SELECTION_CONTROLS } from './select-passenger.controls';
import { selectPassengerTexts } from './select-passenger.texts';
import { baseStyleRules } from './selection-rules';

/** Passenger selection in the base style. */
@Component({
  selector: 'app-select-passenger',
  templateUrl: './select-passenger.page.html',
  styleUrl: './select-passenger.page.scss',
  imports: [PAGE_CONTROLS, SELECTION_CONTROLS],
})
export class SelectPassengerPage extends SelectPassengerBasePage {
  readonly langOpt = selectPassengerTexts.base;
  protected readonly selectionRules = baseStyleRules;
}
