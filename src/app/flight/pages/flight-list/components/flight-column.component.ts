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
import { PAGE_CONTROLS } from '@app/shared/page-controls';
import { FlightSegmentEntity } from '../../../models/flight.models';
import { FlightColumn } from '../flight-column';
import { flightListNotices, flightListTexts } from '../flight-list.texts';

/** The scrolling area of a flight list in each of its states; the page gives the look of a row. */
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
  private readonly destroyRef = inject(DestroyRef);
  @ViewChild(IonContent) private content?: IonContent;

  ngOnInit(): void {
    this.column?.restarted.pipe(takeUntilDestroyed(this.destroyRef)).subscribe(() => this.content?.scrollToTop());
  }

  protected onKey(event: Event, flight: FlightSegmentEntity): void {
    // A button inside the row has keys of its own.
    if (event.target === event.currentTarget) this.open.emit(flight);
  }
}
