import { Component } from '@angular/core';
import { FlightSegmentItemComponent } from './flight-segment-item.base';

/** The row of the English list. */
@Component({
  selector: 'app-flight-segment-item-en',
  templateUrl: './flight-segment-item-en.component.html',
  styleUrls: ['../flight-row.scss', './flight-segment-item-en.component.scss'],
})
export class FlightSegmentItemEnComponent extends FlightSegmentItemComponent {}
