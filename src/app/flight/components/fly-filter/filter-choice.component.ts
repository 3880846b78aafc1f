import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { FlightFilterOption } from '../../models/flight-filter.models';

export const UNLIMITED = 'unlimit';

/** A group of radio buttons. The first one means "no restriction". */
@Component({
  selector: 'app-filter-choice',
  template: `
    <ion-radio-group [value]="value" (ionChange)="valueChange.emit($event.detail.value)">
      <ion-radio justify="space-between" [value]="unlimited">{{ anyText }}</ion-radio>
      @for (line of lines; track line.id) {
        <ion-radio justify="space-between" [value]="line.id">{{ line.label }}</ion-radio>
      }
    </ion-radio-group>
  `,
  styleUrl: './filter-panel.scss',
  imports: [IonRadio, IonRadioGroup],
})
export class FilterChoiceComponent {
  @Input() anyText = '';
  @Input() lines: Pick<FlightFilterOption, 'id' | 'label'>[] = [];
  @Input() value?: string | number;
  @Output() readonly valueChange = new EventEmitter<string | number>();
  protected readonly unlimited = UNLIMITED;
}
