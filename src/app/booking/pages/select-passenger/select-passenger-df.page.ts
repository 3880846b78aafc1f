import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SelectPassengerBasePage } from './select-passenger.base';
import { SELECTION_CONTROLS } from './select-passenger.controls';
import { selectPassengerTexts } from './select-passenger.texts';
import { defaultStyleRules } from './selection-rules';

/** Passenger selection in the default style. */
@Component({
  selector: 'app-select-passenger-df',
  templateUrl: './select-passenger.page.html',
  styleUrl: './select-passenger.page.scss',
  imports: [PAGE_CONTROLS, SELECTION_CONTROLS],
})
export class SelectPassengerDfPage extends SelectPassengerBasePage {
  readonly langOpt = selectPassengerTexts.defaultStyle;
  protected readonly selectionRules = defaultStyleRules;
  protected override readonly hasCompactHeader = true;
  protected override readonly hasDocumentLabels = false;
}
