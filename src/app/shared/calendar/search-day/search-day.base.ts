import { Directive, Input, inject } from '@angular/core';
import { localize } from '@app/core/language/text-table';
import { DayModel } from '../calendar.models';
import { CalendarService } from '../calendar.service';
import { calendarTexts } from '../calendar.texts';
import { preloadCalendar } from '../preload-calendar';

export interface SearchDayTexts {
  checkin?: string;
  checkout?: string;
  isShowDayDesc?: boolean;
}

/**
 * The date block of a search form. It is a button; the page handles its taps, also while it is `disabled`. If the browser
 * translated it, a new date would not appear.
 */
@Directive({ host: { class: 'ui-dates', translate: 'no', '[class.is-disabled]': 'disabled' } })
export abstract class SearchDayBaseComponent {
  protected readonly calendarTexts = localize(calendarTexts);
  private readonly calendarService = inject(CalendarService);

  @Input() disabled = false;
  @Input() isCheckIn = false;
  @Input() isCheckOut = false;
  @Input() isAbroad = false;
  @Input() langOpt: SearchDayTexts = {
    checkin: this.calendarTexts.checkin,
    checkout: this.calendarTexts.checkout,
    isShowDayDesc: true,
  };

  dayNumber = '';
  yearMonth = '';
  private date = '';

  constructor() {
    preloadCalendar();
  }

  /** An empty value leaves the last date on the screen. */
  @Input() set day(value: DayModel | string | null | undefined) {
    if (!value) return;
    const day = typeof value === 'string' ? this.calendarService.generateDayModelByDate(value) : value;
    this.date = day.date;
    this.dayNumber = day.day;
    this.yearMonth = this.dateText(day.date);
  }

  // Computed on each read, because a search form may stay open past midnight.
  get dayDesc(): string {
    if (!this.date || !this.langOpt.isShowDayDesc) return '';
    return this.calendarService.getDescOfDate(this.date, this.isAbroad);
  }

  get caption(): string {
    const { checkin, checkout } = this.langOpt;
    const words = [this.dayDesc, this.isCheckIn && checkin, this.isCheckOut && checkout];
    return words.filter(Boolean).join(this.calendarTexts.wordGap);
  }

  protected abstract dateText(date: string): string;
}
