import { Directive, Input } from '@angular/core';
import { FilterChoice } from '../../international-flight.models';
import { conditionFor } from '../../rules/route-filter';
import { flightDialogTexts } from './flight-dialog.texts';

export const hasTick = (choices: readonly FilterChoice[]) => choices.some(({ isChecked }) => isChecked);

/** One tab of the filter dialog. It edits the dialog's working condition in place. */
@Directive()
export abstract class FilterPanel {
  @Input() condition = conditionFor();
  @Input() langOpt = flightDialogTexts.chinese;
  protected readonly hasTick = hasTick;
}
