import { Component } from '@angular/core';
import { IonIcon } from '@app/core/icons';
import { JourneyTripBase } from './journey-trip.base';
import { englishFlightView, englishTrainView, flightView, trainView } from './trip-views';

@Component({
  selector: 'app-flight-trip',
  templateUrl: './journey-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class FlightTripComponent extends JourneyTripBase {
  protected readonly viewOf = flightView;
}

@Component({
  selector: 'app-flight-trip_en',
  templateUrl: './journey-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class FlightTripEnComponent extends JourneyTripBase {
  protected readonly viewOf = englishFlightView;
}

@Component({
  selector: 'app-train-trip',
  templateUrl: './journey-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class TrainTripComponent extends JourneyTripBase {
  protected readonly viewOf = trainView;
}

@Component({
  selector: 'app-train-trip_en',
  templateUrl: './journey-trip.component.html',
  styleUrl: './trip-card.scss',
  imports: [IonIcon],
})
export class TrainTripEnComponent extends JourneyTripBase {
  protected readonly viewOf = englishTrainView;
}
