import { Component, Input } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { OrderTravelPayType } from '@app/tmc/models/order.models';
import { FlightBookForm } from '../flight-book.models';
import { FlightBookTexts } from '../flight-book.texts';

/** Who pays. */
@Component({
  selector: 'app-flight-book-pay-types',
  template: `
    <h2 class="ui-section">{{ texts.payTypes }}</h2>
    <section class="ui-card">
      <ion-radio-group
        name="travelPayType"
        [attr.aria-label]="texts.payTypes"
        [value]="form.orderTravelPayType"
        (ionChange)="form.orderTravelPayType = $event.detail.value"
      >
        @for (option of form.orderTravelPayTypes; track option.value) {
          <ion-item [lines]="$last ? 'none' : 'inset'">
            <ion-radio [value]="option.value">
              {{ texts.payTypeName(option.label) }} {{ option.value === person ? texts.payInTime : '' }}
            </ion-radio>
          </ion-item>
        } @empty {
          <p class="ui-broken ui-card__pad">{{ texts.noPayTypes }}</p>
        }
      </ion-radio-group>
    </section>
  `,
  styles: ':host { display: block; }',
  imports: [IonItem, IonRadio, IonRadioGroup],
})
export class PayTypesComponent {
  @Input({ required: true }) form!: FlightBookForm;
  @Input({ required: true }) texts!: FlightBookTexts;
  protected readonly person = OrderTravelPayType.Person;
}
