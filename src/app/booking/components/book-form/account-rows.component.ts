import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { BookingTexts } from '../../form/booking.texts';
import { BookingBlock, BookingForm } from '../../form/form.models';
import { usualLayout } from './block-layout';

/** The rows whose values apply to all blocks of an account. */
@Component({
  selector: 'app-book-account-rows',
  template: `
    @for (row of rows; track row) {
      @if (row === 'notifyLanguage') {
        <app-choice-row
          notranslate
          [label]="langOpt.notifyLanguage"
          [choices]="langOpt.languages"
          [(value)]="block.account.notifyLanguage"
        />
      } @else if (form.isCanSkipApproval) {
        <ion-item>
          <ion-checkbox
            [checked]="block.account.isSkipApprove"
            (ionChange)="block.account.isSkipApprove = $event.detail.checked"
          >
            {{ langOpt.skipApproval }}
          </ion-checkbox>
        </ion-item>
      }
    }
    @if (form.isShowServiceFee) {
      <app-picker-row hint="—" [label]="langOpt.serviceFee" [value]="fee" [isReadonly]="true" />
    }
  `,
  styles: `
    :host {
      display: block;
    }
    ion-checkbox {
      color: var(--ui-text-2);
    }
  `,
  imports: [ChoiceRowComponent, IonCheckbox, IonItem, PickerRowComponent],
})
export class AccountRowsComponent {
  @Input({ required: true }) block!: BookingBlock;
  @Input({ required: true }) form!: BookingForm;
  @Input({ required: true }) langOpt!: BookingTexts;
  @Input() rows = usualLayout.account;

  protected get fee(): string {
    return this.block.serviceFee === undefined ? '' : this.block.serviceFee + this.langOpt.unit;
  }
}
