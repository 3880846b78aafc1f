import { Component, Input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { wheelTexts } from './wheels.texts';

const figures = (length: number) => Array.from({ length }, (_, index) => String(index).padStart(2, '0'));

/** Wheels for a time of day. Open it in a sheet, which it closes with "HH:mm". */
@Component({
  selector: 'app-time-wheels',
  template: `
    <h2>{{ heading }}</h2>
    <ion-picker>
      @for (wheel of wheels; track wheel; let at = $index) {
        <ion-picker-column [ariaLabel]="names[at]" [value]="time[at]" (ionChange)="time[at] = $event.detail.value">
          @for (figure of wheel; track figure) {
            <ion-picker-column-option [value]="figure">{{ figure }}</ion-picker-column-option>
          }
        </ion-picker-column>
      }
    </ion-picker>
    <footer>
      <ion-button color="light" (click)="overlay.close(undefined)">{{ cancelText }}</ion-button>
      <ion-button (click)="overlay.close(time.join(':'))">{{ confirmText }}</ion-button>
    </footer>
  `,
  styleUrl: './date-wheels.component.scss',
  imports: [IonButton, IonPicker, IonPickerColumn, IonPickerColumnOption],
})
export class TimeWheelsComponent implements OnInit {
  @Input() heading = '';
  @Input() value = '00:00';

  protected time: (string | number | undefined)[] = [];
  protected readonly wheels = [figures(24), figures(60)];
  protected readonly names = [localize(wheelTexts).hour, localize(wheelTexts).minute];
  protected readonly cancelText = LanguageHelper.getCancelTip();
  protected readonly confirmText = LanguageHelper.getConfirmTip();
  protected readonly overlay = injectOwnOverlay<string | undefined>();

  ngOnInit(): void {
    this.time = this.value.split(':');
  }
}
