import { Component, EventEmitter, Input, Output } from '@angular/core';
import { SmsCountdown } from '../../sms-countdown';

/** The button at the end of a code row; while the countdown runs it shows the seconds left. */
@Component({
  selector: 'app-send-code',
  template: `
    <button type="button" [disabled]="disabled || sms?.isSending || sms?.countDown" (click)="send.emit()">
      {{ sms?.countDown ? sms?.countDown + ' ' + unit : label }}
    </button>
  `,
  styles: `
    button {
      min-height: var(--ui-touch);
      padding: 0 0 0 var(--ui-gap-2);
      font-size: min(0.875rem, var(--ui-app-width) / 20);
      font-variant-numeric: tabular-nums;
      white-space: nowrap;
      color: var(--ion-color-primary);
    }
    button:disabled {
      color: var(--ui-text-3);
    }
  `,
})
export class SendCodeComponent {
  @Input({ required: true }) sms?: SmsCountdown;
  @Input({ required: true }) label = '';
  /** The words after the seconds. */
  @Input() unit = 's';
  @Input() disabled = false;
  @Output() readonly send = new EventEmitter<void>();
}
