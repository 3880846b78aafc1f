import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonRange } from '@ionic/angular/ion-range';
import type { RangeValue } from '@ionic/core/components';
import { FilterPanel } from './filter-panel';

@Component({
  selector: 'app-takeoff-time',
  template: `
    @let span = condition.timeSpan;
    <div>
      @for (period of periods; track period.label) {
        @let isOn = span.lower === period.lower && span.upper === period.upper;
        <ion-button size="small" [fill]="isOn ? 'solid' : 'outline'" (click)="onTimeSelect(period)">
          {{ langOpt[period.label] }}
        </ion-button>
      }
    </div>
    <p class="ui-num" role="status">{{ span.lower }}:00 - {{ span.upper }}:00</p>
    <ion-range
      [attr.aria-label]="langOpt.TakeTime"
      [dualKnobs]="true"
      [max]="24"
      [pin]="true"
      [value]="span"
      (ionInput)="onTimeSelect($event.detail.value)"
    />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--ui-gap-4);
    }
    div {
      display: flex;
      gap: var(--ui-gap-3);
    }
    ion-button {
      flex: 1;
      margin: 0;
    }
    p {
      margin: var(--ui-gap-6) 0 0;
      font-size: var(--ui-text-lg);
      text-align: center;
    }
    ion-range {
      --bar-background: var(--ui-field);
      --bar-background-active: var(--ui-action);
      --knob-box-shadow: 0 0 0 1px var(--ui-line-strong);

      padding-inline: var(--ui-gap-3);
    }
  `,
  imports: [IonButton, IonRange],
})
export class TakeoffTimeComponent extends FilterPanel {
  protected readonly periods = [
    { label: 'morning', lower: 0, upper: 12 },
    { label: 'afternoon', lower: 12, upper: 24 },
  ] as const;

  onTimeSelect(span: RangeValue): void {
    if (typeof span === 'object') this.condition.timeSpan = { lower: span.lower, upper: span.upper };
  }
}
