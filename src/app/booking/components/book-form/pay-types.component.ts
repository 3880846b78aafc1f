import { Component, Input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { BookingTexts } from '../../form/booking.texts';
import { BookingForm } from '../../form/form.models';

/** Lets the booker choose who pays. */
@Component({
  selector: 'app-book-pay-types',
  template: `
    <h2 class="ui-section">{{ langOpt.payTypes }}</h2>
    <section class="ui-card">
      <ion-radio-group
        name="travelPayType"
        [attr.aria-label]="langOpt.payTypes"
        [value]="form.orderTravelPayType"
        (ionChange)="form.orderTravelPayType = $event.detail.value"
      >
        @for (option of form.orderTravelPayTypes; track option.value) {
          <ion-item [lines]="$last ? 'none' : 'inset'">
            <ion-radio [value]="option.value" [disabled]="form.fixed?.payType">
              {{ langOpt.payTypeName(option.label) }}
              {{ hasTimeLimit && option.value === person ? langOpt.payInTime : '' }}
            </ion-radio>
          </ion-item>
        } @empty {
          <p class="ui-broken ui-card__pad">{{ langOpt.noPayTypes }}</p>
        }
      </ion-radio-group>
    </section>
  `,
  styles: ':host { display: block; }',
  imports: [IonItem, IonRadio, IonRadioGroup],
})
export class PayTypesComponent {
  @Input({ required: true }) form!: Pick<BookingForm, 'orderTravelPayTypes' | 'orderTravelPayType' | 'fixed'>;
  @Input({ required: true }) langOpt!: BookingTexts;
  /** Whether to mention the payment deadline for travellers who pay themselves. */
  @Input() hasTimeLimit = true;
  protected readonly person = OrderTravelPayType.Person;
}
