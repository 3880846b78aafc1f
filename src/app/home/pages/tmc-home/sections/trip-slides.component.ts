import { Component, EventEmitter, Input, Output } from '@angular/core';
import airplane from '@icons/airplane.svg';
import bed from '@icons/bed.svg';
import train from '@icons/train.svg';
import { IonIcon } from '@app/core/icons';
import { UpcomingTrip } from '@app/tmc/models/home.models';
import { tmcHomeTexts } from '../tmc-home.texts';
import { HomeSliderComponent } from './home-slider.component';

/** The next trips, one at a time. */
@Component({
  selector: 'app-trip-slides',
  templateUrl: './trip-slides.component.html',
  styleUrl: './trip-slides.component.scss',
  imports: [HomeSliderComponent, IonIcon],
})
export class TripSlidesComponent {
  @Input() langOpt = tmcHomeTexts.chinese;
  @Input() trips: readonly UpcomingTrip[] = [];
  @Output() readonly pick = new EventEmitter<UpcomingTrip>();

  protected readonly icons: Record<string, string | undefined> = { Flight: airplane, Hotel: bed, Train: train };
}
