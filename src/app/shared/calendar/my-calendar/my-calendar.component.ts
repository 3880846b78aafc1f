import { AfterViewInit, Component, ElementRef, EventEmitter, Input, OnInit, Output, ViewChild } from '@angular/core';
import dayjs from 'dayjs/esm';
import { Timers } from '@app/core/async/timers';
import { localize } from '@app/core/language/text-table';
import { injectOwnOverlay } from '@app/core/overlay/own-overlay';
import { PAGE_CONTROLS } from '../../page-controls';
import { centreInStrip } from '../../scrolling';
import { DATE_FORMAT } from '../calendar.models';
import { calendarTexts } from '../calendar.texts';
import { datePart, monthGrid } from '../days';

const YEARS_EACH_WAY = 130;
const DELAY_MS = 200;

export interface MyCalendarDay {
  date: string;
  day: number;
  weekday: number;
  isLastMonthDate: boolean;
}

/** A date picker without booking rules: any day of any year. It fills its page or modal. */
@Component({
  selector: 'app-my-calendar',
  templateUrl: './my-calendar.component.html',
  styleUrl: './my-calendar.component.scss',
  imports: [PAGE_CONTROLS],
  host: { class: 'ion-page' },
})
export class MyCalendarComponent implements OnInit, AfterViewInit {
  @Input() openAsModal = false;
  /** Only its year is used: that year is shown first. */
  @Input() date?: string;
  /** Emits undefined if the user leaves without choosing a day. */
  @Output() readonly dateSelect = new EventEmitter<MyCalendarDay | undefined>();
  @ViewChild('strip') private strip?: ElementRef<HTMLElement>;

  readonly langOpt = localize(calendarTexts);
  years: number[] = [];
  activeYear = 0;
  months: { month: number; days: MyCalendarDay[] }[] = [];
  chosenDay?: MyCalendarDay;

  private readonly overlay = injectOwnOverlay<MyCalendarDay>();
  private readonly timers = new Timers();

  ngOnInit(): void {
    const year = dayjs(datePart(this.date)).year();
    this.years = Array.from({ length: 2 * YEARS_EACH_WAY + 1 }, (_, index) => year - YEARS_EACH_WAY + index);
    this.onYearSelected(year);
  }

  ngAfterViewInit(): void {
    this.timers.after(DELAY_MS, () => this.centreYear(false));
  }

  onYearSelected(year = dayjs().year(), isSmooth = false): void {
    this.timers.cancelAll();
    this.chosenDay = undefined;
    this.activeYear = year;
    this.months = Array.from({ length: 12 }, (_, index) => ({
      month: index + 1,
      days: generateNthMonthDays(year, index + 1),
    }));
    this.centreYear(isSmooth);
  }

  onDateSelect(day: MyCalendarDay): void {
    if (this.chosenDay) return;
    this.chosenDay = day;
    this.timers.after(DELAY_MS, this.back);
  }

  readonly back = (): void => {
    this.timers.cancelAll();
    if (this.openAsModal) void this.overlay.close(this.chosenDay);
    this.dateSelect.emit(this.chosenDay);
  };

  private centreYear(isSmooth: boolean): void {
    const strip = this.strip?.nativeElement;
    if (strip) centreInStrip(strip, strip.children[this.years.indexOf(this.activeYear)], isSmooth);
  }
}

function generateNthMonthDays(year: number, month: number): MyCalendarDay[] {
  return monthGrid(year, month).map(({ date, isFilling }) => ({
    date: date.format(DATE_FORMAT),
    day: date.date(),
    weekday: date.day(),
    isLastMonthDate: isFilling,
  }));
}
