import { Component, EventEmitter, Input, OnChanges, Output } from '@angular/core';
import chevronDownOutline from '@icons/chevron-down-outline.svg';
import chevronUpOutline from '@icons/chevron-up-outline.svg';
import { IonIcon, addIcons } from '@app/core/icons';
import { textTable } from '@app/core/language/text-table';
import { shortAirportName } from '@app/shared/airport-name';
import { FlightRouteEntity } from '../../international-flight.models';
import { getTime, wayOf } from '../../rules/route-texts';

addIcons({ chevronDownOutline, chevronUpOutline });

export const routeRowTexts = textTable(
  { directFly: '直飞', isStop: '经停', turningPoint: '转机', tax: '税', from: '起', fares: '舱位' },
  {
    directFly: 'Non-stop',
    isStop: 'Stop over',
    turningPoint: 'Transfer',
    tax: 'Tax',
    from: ' From',
    fares: 'Fares',
  },
);

/** One route of the list. Its price and fares are read from the route itself, since they may come later. */
@Component({
  selector: 'app-flight-list-item',
  templateUrl: './flight-list-item.component.html',
  styleUrls: ['../../../flight/components/flight-row.scss', './flight-list-item.component.scss'],
  host: { '[attr.data-color]': 'flightRoute?.color' },
  imports: [IonIcon],
})
export class FlightListItemComponent implements OnChanges {
  @Input() flightRoute?: FlightRouteEntity;
  @Input() isShowFares = false;
  @Input() langOpt = routeRowTexts.chinese;
  @Output() readonly transfer = new EventEmitter<void>();
  @Output() readonly toggleFlightFare = new EventEmitter<void>();

  protected readonly wayOf = wayOf;
  protected ends = { takeoff: '', arrival: '', from: '', to: '' };

  protected get hasTax(): boolean {
    return !!Number(this.flightRoute?.minPriceFlightFare?.Tax);
  }

  ngOnChanges(): void {
    const { FirstTime, ArrivalTime, fromSegment, toSegment } = this.flightRoute ?? {};
    this.ends = {
      takeoff: getTime(FirstTime),
      arrival: getTime(ArrivalTime),
      from: shortAirportName(fromSegment?.FromAirportName) + (fromSegment?.FromTerminal ?? ''),
      to: shortAirportName(toSegment?.ToAirportName) + (toSegment?.ToTerminal ?? ''),
    };
  }
}
