import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';

@Component({
  selector: 'app-password-row',
  template: `
    <ion-item>
      <ion-input
        type="password"
        labelPlacement="fixed"
        [name]="name"
        [autocomplete]="autocomplete"
        [clearOnEdit]="false"
        [label]="label"
        [placeholder]="hint"
        [value]="value"
        (ionInput)="valueChange.emit($event.detail.value ?? '')"
      />
    </ion-item>
  `,
  styleUrl: '../../../tmc/components/form-rows/form-block.scss',
  imports: [IonInput, IonItem],
})
export class PasswordRowComponent {
  @Input({ required: true }) name = '';
  @Input({ required: true }) label = '';
  @Input() hint = '';
  @Input() autocomplete: 'new-password' | 'current-password' = 'new-password';
  @Input() value?: string;
  @Output() readonly valueChange = new EventEmitter<string>();
}
