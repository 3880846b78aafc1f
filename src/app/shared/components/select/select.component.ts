import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { LanguageHelper } from '@app/core/language/language-helper';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';

export interface SelectItem<Value = string> {
  label: string;
  value: Value;
}

/** A single-choice list for a popover. It closes the popover with the confirmed value. */
@Component({
  selector: 'app-select',
  template: `
    <h2>{{ label }}</h2>
    <ion-radio-group
      [value]="value"
      [attr.aria-label]="label"
      (ionChange)="$event.stopPropagation(); onChange($event.detail.value)"
    >
      @for (item of data; track $index) {
        <ion-radio labelPlacement="end" justify="start" [value]="item.value">{{ item.label }}</ion-radio>
      }
    </ion-radio-group>
    <footer>
      <ion-button color="light" (click)="onCancel()">{{ cancelText }}</ion-button>
      <ion-button (click)="onConfirm()">{{ confirmText }}</ion-button>
    </footer>
  `,
  styleUrl: './select.component.scss',
  imports: [IonButton, IonRadio, IonRadioGroup],
})
export class SelectComponent<Value = string> {
  @Input() data: SelectItem<Value>[] = [];
  @Input() label = '';
  @Input() value?: Value;
  @Output() readonly valueChange = new EventEmitter<Value | undefined>();
  @Output() readonly ionChange = new EventEmitter<Value | undefined>();

  protected readonly cancelText = LanguageHelper.getCancelTip();
  protected readonly confirmText = LanguageHelper.getConfirmTip();
  private readonly overlay = injectOwnOverlay<Value | undefined>();

  onChange(value: Value | undefined): void {
    this.value = value;
    this.ionChange.emit(value);
    this.valueChange.emit(value);
  }

  onConfirm(): Promise<void> {
    this.onChange(this.value);
    return this.overlay.close(this.value);
  }

  onCancel(): Promise<void> {
    return this.overlay.close(undefined);
  }
}
