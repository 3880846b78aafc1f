import { Component, Input, OnChanges, inject } from '@angular/core';
import { CalendarService } from '@app/shared/calendar/calendar.service';
import { calcTotalNights } from '../../rules/stay';

export interface StayTexts {
  checkIn(weekDay: string): string;
  checkOut(weekDay: string): string;
  nights(count: number): string;
}

/**
 * A button with the two days of a stay and the nights between them. A browser that translates it would keep old days on the
 * screen.
 */
@Component({
  selector: 'app-stay-row',
  template: `
    <button type="button">
      <span
        ><small>{{ captions[0] }}</small
        ><b class="ui-num">{{ checkInDate }}</b></span
      >
      <span class="ui-tag">{{ nights }}</span>
      <span
        ><small>{{ captions[1] }}</small
        ><b class="ui-num">{{ checkOutDate }}</b></span
      >
    </button>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      padding: var(--ui-gap-3) 0;
      border-top: 1px solid var(--ui-line);
      font: inherit;
      color: inherit;
      text-align: left;

      > :last-child {
        text-align: right;
      }
    }
    small {
      display: block;
      font-size: var(--ui-text-xs);
      color: var(--ui-text-2);
    }
    b {
      font-size: var(--ui-text-lg);
    }
  `,
  host: { translate: 'no' },
})
export class StayRowComponent implements OnChanges {
  @Input() checkInDate = '';
  @Input() checkOutDate = '';
  @Input({ required: true }) langOpt!: StayTexts;
  @Input() hasWeekDays = true;

  protected captions: string[] = [];
  protected nights = '';
  private readonly calendarService = inject(CalendarService);

  ngOnChanges(): void {
    const { checkInDate, checkOutDate, langOpt } = this;
    this.captions = this.hasWeekDays
      ? [langOpt.checkIn(this.weekDayOf(checkInDate)), langOpt.checkOut(this.weekDayOf(checkOutDate))]
      : [];
    this.nights = langOpt.nights(calcTotalNights(checkOutDate, checkInDate));
  }

  private weekDayOf(date: string): string {
    return date && this.calendarService.getDayOfWeekNames(this.calendarService.getMoment(0, date).day());
  }
}
