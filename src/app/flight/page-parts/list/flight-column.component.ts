import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  DestroyRef,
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
import { MarkableDirective } from '@app/shared/directives/markable.directive';
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightSegmentEntity } from '../../models/flight.models';
import { FlightColumn } from './flight-column';
import { flightListNotices, flightListTexts } from './flight-list.texts';

const FIRST_SCREEN = 7;
const ROWS_A_FRAME = 36;

/**
 * The scrolling area of a flight list in each of its states. The page provides the template of a row. A slow phone needs half a
 * second for the rows of a busy day, so the first screen is drawn before the others.
 */
@Component({
  selector: 'app-flight-column',
  templateUrl: './flight-column.component.html',
  styleUrl: './flight-column.component.scss',
  imports: [PAGE_CONTROLS, MarkableDirective, NgTemplateOutlet],
})
export class FlightColumnComponent implements OnInit {
  @Input({ required: true }) column?: FlightColumn;
  @Input({ required: true }) row: TemplateRef<unknown> | null = null;
  @Input() langOpt = flightListTexts.chinese;
  @Input() canRecommend = true;
  @Input() openingFlight?: FlightSegmentEntity;
  @Output() readonly open = new EventEmitter<FlightSegmentEntity>();
  @Output() readonly refresh = new EventEmitter<void>();
  @Output() readonly retry = new EventEmitter<void>();

  protected readonly currentProcessStatus = flightListNotices.loading;
  protected rows: FlightSegmentEntity[] = [];
  protected isDrawing = false;
  private readonly destroyRef = inject(DestroyRef);
  @ViewChild(IonContent, { static: true }) private content?: IonContent;

  ngOnInit(): void {
    this.column?.changed.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(({ keepsPlace }) => {
      if (!keepsPlace) void this.content?.scrollToTop();
      void this.draw(
        [...(this.column?.vmFlights ?? [])],
        keepsPlace ? Infinity : Math.max(FIRST_SCREEN, this.rows.length),
      );
    });
  }

  protected onKey(event: Event, flight: FlightSegmentEntity): void {
    // A button inside the row handles its own keys.
    if (event.target === event.currentTarget) this.open.emit(flight);
  }

  /** Draws the first `count` rows, then the others. Rows that exist are all updated at once: old ones would mix two orders. */
  private async draw(flights: FlightSegmentEntity[], count: number): Promise<void> {
    this.isDrawing = count < flights.length;
    const rows = (this.rows = flights.slice(0, count));
    if (!this.isDrawing) return;
    await nextPaint();
    if (this.rows === rows) await this.draw(flights, count + ROWS_A_FRAME);
  }
}
