import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { localize } from '@app/core/language/text-table';
import { formRowTexts } from './form-rows.texts';

/** A form row with a text field. Its label and a read-only text can wrap, unlike the label of an `ion-input`. */
@Component({
  selector: 'app-text-row',
  // The field's own change event bubbles. A page that listens to the `ionChange` of a block would get it too.
  template: `
    <ion-item (ionChange)="$event.stopPropagation()">
      <ion-label class="ui-label">{{ label }}</ion-label>
      @if (isReadonly) {
        <div class="ui-value notranslate">{{ value }}</div>
      } @else {
        <ion-input
          [attr.aria-label]="label"
          [type]="type"
          [placeholder]="hint"
          [clearInput]="isClearable"
          [value]="value"
          (ionInput)="valueChange.emit($event.detail.value ?? '')"
        />
      }
      <ng-content />
    </ion-item>
  `,
  styleUrl: './form-block.scss',
  styles: `
    .ui-value {
      user-select: text;
    }
  `,
  imports: [IonInput, IonItem, IonLabel],
})
export class TextRowComponent {
  @Input() label = '';
  @Input() value?: string;
  @Input() hint = localize(formRowTexts).enter;
  @Input() type: 'text' | 'tel' | 'email' = 'text';
  @Input() isReadonly?: boolean;
  @Input() isClearable = false;
  @Output() readonly valueChange = new EventEmitter<string>();
}
