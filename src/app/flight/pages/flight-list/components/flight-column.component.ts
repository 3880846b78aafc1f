import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
  ElementRef,
  EventEmitter,
  Input,
  OnInit,
  Output,
  TemplateRef,
  ViewChild,
  inject,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { nextPaint } from '@app/core/async/timers';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightSegmentEntity } from '../../../models/flight.models';
import { FlightColumn } from '../flight-column';
import { flightListNotices, flightListTexts } from '../flight-list.texts';

const FIRST_SCREEN = 7;
const USUAL_ROW_HEIGHT = 104;
const DRAWN_AHEAD = 1200;

/**
 * The scrolling area of a flight list in each of its states; the page gives the look of a row.
 * A slow phone needs over a second for a busy day's rows, so each is made only as it nears the screen.
 */
@Component({
  selector: 'app-flight-column',
  templateUrl: './flight-column.component.html',
  styleUrl: './flight-column.component.scss',
  imports: [PAGE_CONTROLS, NgTemplateOutlet],
})
export class FlightColumnComponent implements OnInit {
  @Input({ required: true }) column?: FlightColumn;
  @Input({ required: true }) row: TemplateRef<unknown> | null = null;
  @Input() texts = flightListTexts.chinese;
  @Input() canRecommend = true;
  @Input() openingFlight?: FlightSegmentEntity;
  @Output() readonly open = new EventEmitter<FlightSegmentEntity>();
  @Output() readonly refresh = new EventEmitter<void>();
  @Output() readonly retry = new EventEmitter<void>();

  protected readonly currentProcessStatus = flightListNotices.loading;
  protected rows: FlightSegmentEntity[] = [];
  protected hasOldRows = false;
  private restObserver?: IntersectionObserver;
  private readonly destroyRef = inject(DestroyRef);
  @ViewChild(IonContent, { static: true }) private content?: IonContent;
  /** Holds the room of the rows that are not made yet. */
  private rest?: HTMLElement;

  @ViewChild('rest') protected set restElement(element: ElementRef<HTMLElement> | undefined) {
    this.rest = element?.nativeElement;
    this.watchRest();
  }

  protected get restHeight(): number {
    return Math.max(this.flights.length - this.rows.length, 0) * USUAL_ROW_HEIGHT;
  }

  private get flights(): FlightSegmentEntity[] {
    return this.column?.vmFlights ?? [];
  }

  ngOnInit(): void {
    this.column?.changed
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ keepsPlace }) =>
        keepsPlace ? this.draw(Math.max(this.rows.length, FIRST_SCREEN)) : this.restart(),
      );
    this.destroyRef.onDestroy(() => this.restObserver?.disconnect());
  }

  protected onKey(event: Event, flight: FlightSegmentEntity): void {
    // A button inside the row has keys of its own.
    if (event.target === event.currentTarget) this.open.emit(flight);
  }

  private async restart(): Promise<void> {
    this.content?.scrollToTop();
    if (this.flights.length <= FIRST_SCREEN) return this.draw(FIRST_SCREEN);
    // The old rows out of sight go a frame later: removing them would hold back the answer to the tap.
    const rows = (this.rows = [...this.flights.slice(0, FIRST_SCREEN), ...this.rows.slice(FIRST_SCREEN)]);
    this.hasOldRows = true;
    this.restObserver?.disconnect();
    await nextPaint();
    if (this.rows === rows) this.draw(FIRST_SCREEN);
  }

  private draw(count: number): void {
    this.rows = this.flights.slice(0, count);
    this.hasOldRows = false;
    this.watchRest();
  }

  /** An observer reports once after the next frame, and then only changes; so each step takes a new one. */
  private async watchRest(): Promise<void> {
    const root = await this.content?.getScrollElement();
    this.restObserver?.disconnect();
    if (!this.rest || !this.restHeight || this.hasOldRows) return;
    const rootMargin = `0px 0px ${DRAWN_AHEAD}px`;
    this.restObserver = new IntersectionObserver(([entry]) => this.drawMore(entry), { root, rootMargin });
    this.restObserver.observe(this.rest);
  }

  /** One row a frame keeps scrolling smooth; a fling that has overtaken them gets all that it lacks. */
  private drawMore({ isIntersecting, boundingClientRect }: IntersectionObserverEntry): void {
    if (!isIntersecting) return;
    const blank = window.innerHeight - boundingClientRect.top;
    this.draw(this.rows.length + Math.max(Math.ceil(blank / USUAL_ROW_HEIGHT), 1));
  }
}
