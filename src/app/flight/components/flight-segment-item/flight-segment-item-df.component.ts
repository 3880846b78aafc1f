import { Component } from '@angular/core';
import { shortAirportName } from '@app/shared/airport-name';
import { FlightPricePipe } from '../../pipes/flight-price.pipe';
import { FlightSegmentItemComponent } from './flight-segment-item.base';

/** The row of the default lists, made of plain elements because a day may have 150 of them. */
@Component({
  selector: 'app-flight-segment-item-df',
  templateUrl: './flight-segment-item-df.component.html',
  styleUrl: '../flight-row.scss',
  imports: [FlightPricePipe],
})
export class FlightSegmentItemDfComponent extends FlightSegmentItemComponent {
  from = '';
  to = '';

  override ngOnChanges(): void {
    super.ngOnChanges();
    const { FromAirportName, FromTerminal, ToAirportName, ToTerminal } = this.segment ?? {};
    this.from = `${shortAirportName(FromAirportName ?? '')} ${FromTerminal ?? ''}`;
    this.to = `${shortAirportName(ToAirportName ?? '')} ${ToTerminal ?? ''}`;
  }
}
