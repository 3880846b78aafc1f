import { Component, EventEmitter, Input, Output, booleanAttribute } from '@angular/core';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { localize } from '@app/core/language/text-table';
import { SelectItem } from '@app/shared/components/select/select.component';
import { formRowTexts } from './form-rows.texts';
import { PickerRowComponent } from './picker-row.component';

/** A form row whose value is one of a few, chosen in a dialog. */
@Component({
  selector: 'app-choice-row',
  templateUrl: './choice-row.component.html',
  styleUrl: './form-block.scss',
  host: { '[class.notranslate]': 'notranslate' },
  imports: [IonSelect, IonSelectOption, PickerRowComponent],
})
export class ChoiceRowComponent<Value> {
  @Input() label = '';
  /** The dialog's title, when that is not the label. */
  @Input() heading?: string;
  @Input() choices: readonly SelectItem<Value>[] = [];
  @Input() value?: Value;
  /** The displayed text, if it differs from the label of the chosen entry. */
  @Input() text?: string;
  @Input() isReadonly?: boolean;
  @Input() isRequired = false;
  /** Excludes the row and its dialog from browser translation. */
  @Input({ transform: booleanAttribute }) notranslate = false;
  @Output() readonly valueChange = new EventEmitter<Value>();

  protected readonly langOpt = localize(formRowTexts);

  protected get chosenIndex(): number {
    return this.choices.findIndex(({ value }) => value === this.value);
  }

  protected get header(): string {
    return this.heading ?? this.label.replace(/[:：]$/, '');
  }

  protected onChoose(index: number | undefined): void {
    if (index !== undefined) this.valueChange.emit(this.choices[index].value);
  }
}
