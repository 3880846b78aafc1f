import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonText } from '@ionic/angular/ion-text';
import { localize } from '@app/core/language/text-table';
import { formRowTexts } from './form-rows.texts';

/** A form row that shows a value and opens a picker for it. */
@Component({
  selector: 'app-picker-row',
  template: `
    <ion-item [button]="!isReadonly" [detail]="!isReadonly" [disabled]="disabled" (click)="onTap()">
      <ion-label class="ui-label">
        {{ label }}
        @if (isRequired) {
          <ion-text color="danger" aria-hidden="true">*</ion-text>
        }
      </ion-label>
      <div class="ui-value" [class.ui-hint]="!value" [class.notranslate]="isName && !!value">{{ value || hint }}</div>
    </ion-item>
  `,
  styleUrl: './form-block.scss',
  imports: [IonItem, IonLabel, IonText],
})
export class PickerRowComponent {
  @Input() label = '';
  @Input() value?: string;
  /** Shown if the value is empty. */
  @Input() hint = localize(formRowTexts).choose;
  /** Greyed out, because the value has no effect at the moment. */
  @Input() disabled?: boolean;
  /** The value counts, but cannot be changed. */
  @Input() isReadonly?: boolean;
  @Input() isRequired = false;
  /** Excludes the value from browser translation. */
  @Input() isName = false;
  @Output() readonly pick = new EventEmitter<void>();

  protected onTap(): void {
    if (!this.disabled && !this.isReadonly) this.pick.emit();
  }
}
