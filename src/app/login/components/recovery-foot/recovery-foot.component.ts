import { Component, EventEmitter, Input, Output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { RecoveryStep } from '../../recovery-step';

/** The error message and the "next" button below the form of a recovery page. */
@Component({
  selector: 'app-recovery-foot',
  template: `
    <p class="ui-form-message" role="alert">{{ step.message }}</p>
    <ion-button class="ui-form-button" expand="block" [disabled]="!isReady || step.isRunning" (click)="next.emit()">
      @if (step.isRunning) {
        <ion-spinner aria-hidden="true" slot="start" name="crescent" />
      }
      <ng-content />
    </ion-button>
  `,
  styles: ':host { display: block; }',
  imports: [IonButton, IonSpinner],
})
export class RecoveryFootComponent {
  @Input({ required: true }) step!: RecoveryStep;
  @Input() isReady = false;
  @Output() readonly next = new EventEmitter<void>();
}
