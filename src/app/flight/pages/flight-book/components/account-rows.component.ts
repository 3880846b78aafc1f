import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { ChoiceRowComponent } from '@app/tmc/components/form-rows/choice-row.component';
import { PickerRowComponent } from '@app/tmc/components/form-rows/picker-row.component';
import { FlightBookCombindInfo, FlightBookForm } from '../flight-book.models';
import { FlightBookTexts } from '../flight-book.texts';

/** The rows that hold for all flights of a block's account. */
@Component({
  selector: 'app-flight-book-account-rows',
  template: `
    <app-choice-row
      notranslate
      [label]="texts.notifyLanguage"
      [choices]="texts.languages"
      [(value)]="block.account.notifyLanguage"
    />
    @if (form.isCanSkipApproval) {
      <ion-item>
        <ion-checkbox
          [checked]="block.account.isSkipApprove"
          (ionChange)="block.account.isSkipApprove = $event.detail.checked"
        >
          {{ texts.skipApproval }}
        </ion-checkbox>
      </ion-item>
    }
    @if (form.isShowServiceFee) {
      <app-picker-row hint="—" [label]="texts.serviceFee" [value]="fee" [isReadonly]="true" />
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
  @Input({ required: true }) block!: FlightBookCombindInfo;
  @Input({ required: true }) form!: FlightBookForm;
  @Input({ required: true }) texts!: FlightBookTexts;

  protected get fee(): string {
    return this.block.serviceFee === undefined ? '' : this.block.serviceFee + this.texts.unit;
  }
}
