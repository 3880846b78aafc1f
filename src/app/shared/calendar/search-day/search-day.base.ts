import { Directive, Input, inject } from '@angular/core';
import { textsInUse } from '@app/core/language/text-table';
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
 * The date block of a search form. It is a button whose taps, also while `disabled`, are the page's to handle. A browser that
 * translates the page would keep an old day on the screen.
 */
@Directive({ host: { class: 'ui-dates', translate: 'no', '[class.is-disabled]': 'disabled' } })
export abstract class SearchDayBaseComponent {
  protected readonly calendarTexts = textsInUse(calendarTexts);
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

  // Not kept: a search form may stay open past midnight.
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
