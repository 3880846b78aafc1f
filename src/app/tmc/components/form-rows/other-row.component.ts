import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonItem } from '@ionic/angular/ion-item';

/** A form row with a checkbox for "none of these". While it is checked, the projected fields are shown. */
@Component({
  selector: 'app-other-row',
  // The controls' own change events bubble. A page that listens to the `ionChange` of a block would get them too.
  template: `
    <ion-item (ionChange)="$event.stopPropagation()">
      <ion-checkbox
        labelPlacement="end"
        justify="start"
        [class.ui-hint]="!isTicked"
        [checked]="!!isTicked"
        (ionChange)="isTickedChange.emit($event.detail.checked)"
      >
        {{ label }}
      </ion-checkbox>
      @if (isTicked) {
        <ng-content />
      }
    </ion-item>
  `,
  styleUrl: './form-block.scss',
  styles: `
    ion-checkbox::part(label) {
      margin-inline: var(--ui-gap-2) 0;
    }
    ion-checkbox:not(.ui-hint) {
      flex: none;
      width: auto;
      min-width: var(--ui-label-width);
      min-height: var(--ui-touch);
      margin-inline: 0 var(--ui-gap-3);
    }
  `,
  imports: [IonCheckbox, IonItem],
})
export class OtherRowComponent {
  @Input() label = '';
  @Input() isTicked?: boolean;
  @Output() readonly isTickedChange = new EventEmitter<boolean>();
}
