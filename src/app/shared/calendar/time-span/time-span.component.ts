import { Component, EventEmitter, OnInit, Output } from '@angular/core';
import { Timers } from '@app/core/async/timers';

/** Whole hours from 0 to 24. */
export interface TimeSpan {
  lower: number;
  upper: number;
}

const SPANS = {
  forenoon: { lower: 0, upper: 12 },
  afternoon: { lower: 12, upper: 18 },
  night: { lower: 18, upper: 24 },
  none: { lower: 0, upper: 24 },
};
type Preset = keyof typeof SPANS;

const RESET_DELAY_MS = 100;

/** Narrows a list to the departures of one part of the day. */
@Component({
  selector: 'app-time-span',
  template: `
    @for (button of buttons; track button.preset) {
      <button type="button" [attr.aria-pressed]="button.preset === chosen" (click)="onTimeSelect(button.preset)">
        {{ button.label }}
      </button>
    }
  `,
  styleUrl: './time-span.component.scss',
})
export class TimeSpanComponent implements OnInit {
  @Output() readonly sCond = new EventEmitter<TimeSpan>();

  readonly buttons = [
    { preset: 'forenoon', label: '00:00-12:00' },
    { preset: 'afternoon', label: '12:00-18:00' },
    { preset: 'night', label: '18:00-00:00' },
  ] as const;
  chosen: Preset = 'none';

  private readonly timers = new Timers();

  ngOnInit(): void {
    this.reset();
  }

  onTimeSelect(preset: Preset): void {
    this.timers.cancelAll();
    this.chosen = preset;
    this.sCond.emit({ ...SPANS[preset] });
  }

  reset(): void {
    this.timers.after(RESET_DELAY_MS, () => this.onTimeSelect('none'));
  }
}
