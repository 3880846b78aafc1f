import { Component, Input } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';

/** A passenger's known mobiles or e-mails, of which the ticked ones get the order's notices. */
@Component({
  selector: 'app-tick-row',
  template: `
    @if (ways.length) {
      <ion-item>
        <ion-label class="ui-label">{{ label }}</ion-label>
        <div class="ui-value notranslate">
          @for (way of ways; track way) {
            <ion-checkbox
              labelPlacement="end"
              justify="start"
              [checked]="way.checked"
              [disabled]="isReadonly"
              (ionChange)="way.checked = $event.detail.checked"
            >
              {{ way.mobile ?? way.email }}
            </ion-checkbox>
          }
        </div>
      </ion-item>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .ui-value {
      padding: var(--ui-gap-1) 0;
    }
    .ui-value ion-checkbox {
      min-height: var(--ui-touch);
      margin: 0;
      padding: 0;
      @media (max-width: 359px) {
        font-size: var(--ui-text-sm);
      }
    }
    ion-checkbox::part(label) {
      margin: 0 0 0 var(--ui-gap-3);
    }
  `,
  imports: [IonCheckbox, IonItem, IonLabel],
})
export class TickRowComponent {
  @Input() label = '';
  @Input() ways: { checked: boolean; mobile?: string; email?: string }[] = [];
  @Input() isReadonly?: boolean;
}
