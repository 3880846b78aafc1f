import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import lockClosedOutline from '@icons/lock-closed-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';

/** A form row for a password. It begins with its label or, without one, with a lock. */
@Component({
  selector: 'app-password-row',
  template: `
    <ion-item>
      @if (!label) {
        <ion-icon slot="start" name="lock-closed-outline" aria-hidden="true" />
      }
      <ion-input
        type="password"
        labelPlacement="fixed"
        [name]="name"
        [autocomplete]="autocomplete"
        [clearOnEdit]="false"
        [label]="label"
        [attr.aria-label]="label ? null : hint"
        [placeholder]="hint"
        [value]="value"
        (ionInput)="valueChange.emit($event.detail.value ?? '')"
      />
    </ion-item>
  `,
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonIcon, IonInput, IonItem],
})
export class PasswordRowComponent {
  @Input({ required: true }) name = '';
  @Input() label?: string;
  @Input() hint = '';
  @Input() autocomplete: 'new-password' | 'current-password' = 'new-password';
  @Input() value?: string;
  @Output() readonly valueChange = new EventEmitter<string>();

  constructor() {
    addIcons({ lockClosedOutline });
  }
}
