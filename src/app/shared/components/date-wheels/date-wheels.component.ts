import { Component, Input, OnInit } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonPicker } from '@ionic/angular/ion-picker';
import { IonPickerColumn } from '@ionic/angular/ion-picker-column';
import { IonPickerColumnOption } from '@ionic/angular/ion-picker-column-option';
import dayjs from 'dayjs/esm';
import { AppHelper } from '@app/core/app-helper/app-helper';
import { LanguageHelper } from '@app/core/language/language-helper';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { wheelTexts } from './wheels.texts';

const countTo = (last: number) => Array.from({ length: last }, (_, index) => index + 1);

/** Wheels for a date that may be decades away. Open it in a sheet, which it closes with "YYYY-MM-DD". */
@Component({
  selector: 'app-date-wheels',
  templateUrl: './date-wheels.component.html',
  styleUrl: './date-wheels.component.scss',
  imports: [IonButton, IonPicker, IonPickerColumn, IonPickerColumnOption],
})
export class DateWheelsComponent implements OnInit {
  @Input() heading = '';
  /** By default this year and the hundred years before. */
  @Input() years = countTo(101).map((count) => dayjs().year() - 101 + count);
  /** By default the wheels start at today. */
  @Input() value?: string;
  /** If false, the user chooses a year and a month only. */
  @Input() hasDays = true;

  protected date = dayjs();
  protected readonly months = countTo(12);
  protected days: number[] = [];
  protected readonly names = localize(wheelTexts);
  protected readonly cancelText = LanguageHelper.getCancelTip();
  protected readonly confirmText = LanguageHelper.getConfirmTip();
  protected readonly overlay = injectOwnOverlay<string | undefined>();

  ngOnInit(): void {
    const start = dayjs(this.value ? AppHelper.getDate(this.value) : undefined);
    this.show(this.years.includes(start.year()) ? start : dayjs());
  }

  protected turn(unit: 'year' | 'month' | 'date', value: unknown): void {
    this.show(this.date.set(unit, Number(value)));
  }

  protected twoDigits(value: number): string {
    return String(value).padStart(2, '0');
  }

  private show(date: dayjs.Dayjs): void {
    this.date = date;
    this.days = countTo(date.daysInMonth());
  }
}
