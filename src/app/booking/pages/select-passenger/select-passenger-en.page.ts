import { Component } from '@angular/core';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { SelectPassengerBasePage } from './select-passenger.base';
import { SELECTION_CONTROLS } from './select-passenger.controls';
import { selectPassengerTexts } from './select-passenger.texts';
import { baseStyleRules } from './selection-rules';

/** Passenger selection with English labels. */
@Component({
  selector: 'app-select-passenger_en',
  templateUrl: './select-passenger.page.html',
  styleUrl: './select-passenger.page.scss',
  imports: [PAGE_CONTROLS, SELECTION_CONTROLS],
})
export class SelectPassengerEnPage extends SelectPassengerBasePage {
  readonly langOpt = selectPassengerTexts.english;
  protected readonly selectionRules = baseStyleRules;
  protected override readonly hasIconButton = true;
  protected override readonly isNumberShownInFull = true;
}
