import { Component, EventEmitter, Input, Output, booleanAttribute } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import type { TextFieldTypes } from '@ionic/core/components';
import eyeOff from '@icons/eye-off.svg';
import eye from '@icons/eye.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable, localize } from '@app/core/language/text-table';

addIcons({ eye, eyeOff });

const baseInputTexts = textTable({ showPassword: '显示密码' }, { showPassword: 'Show password' });

/** A labelled text field. A password is always required and has a button that shows it. */
@Component({
  selector: 'app-base-input',
  template: `
    @let isPassword = type === 'password';
    <ion-item>
      <ion-input
        name="mymodel"
        [type]="isPassword && isTextShown ? 'text' : type"
        [labelPlacement]="position"
        [clearInput]="true"
        [clearOnEdit]="false"
        [disabled]="disabled"
        [required]="required || isPassword"
        [value]="model"
        (ionInput)="onInputChange($event.detail.value ?? '')"
      >
        <span slot="label" [class.required]="required || isPassword">{{ label }}</span>
      </ion-input>
      @if (isPassword) {
        <ion-button
          slot="end"
          fill="clear"
          color="medium"
          [attr.aria-label]="langOpt.showPassword"
          [attr.aria-pressed]="isTextShown"
          (click)="onToggleEye()"
        >
          <ion-icon slot="icon-only" aria-hidden="true" [name]="isTextShown ? 'eye' : 'eye-off'" />
        </ion-button>
      }
    </ion-item>
  `,
  styles: `
    span {
      white-space: normal !important;
    }
    .required::after {
      content: '*';
      color: var(--ion-color-danger);
    }
    ion-button {
      margin: 0;
    }
    ion-icon {
      font-size: 20px;
    }
  `,
  imports: [IonButton, IonIcon, IonInput, IonItem],
})
export class BaseInputComponent {
  @Input({ transform: booleanAttribute }) disabled = false;
  @Input({ transform: booleanAttribute }) required = false;
  @Input() position: 'fixed' | 'stacked' | 'floating' = 'fixed';
  @Input() label = '';
  @Input() type: TextFieldTypes = 'text';
  @Input() model?: string;
  @Output() readonly modelChange = new EventEmitter<string>();

  protected readonly langOpt = localize(baseInputTexts);
  protected isTextShown = false;

  onInputChange(text: string): void {
    this.model = text;
    this.modelChange.emit(text);
  }

  onToggleEye(): void {
    this.isTextShown = !this.isTextShown;
  }
}
