import { NgComponentOutlet } from '@angular/common';
import { Component, Input, Type } from '@angular/core';
import { GetVariable } from '@app/core/models/base.models';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { HotelTripComponent, HotelTripEnComponent } from '../../components/trip-card/hotel-trip.component';
import {
  FlightTripComponent,
  FlightTripEnComponent,
  TrainTripComponent,
  TrainTripEnComponent,
} from '../../components/trip-card/journey-trip.component';
import { OrderTripEntity } from '../../models/order.models';
import { OrderType } from '../../models/product-tabs';
import { LongListDirective } from './long-list.directive';

type Cards = Partial<Record<string, Type<unknown>>>;

const chineseCards: Cards = { Flight: FlightTripComponent, Train: TrainTripComponent, Hotel: HotelTripComponent };
const englishCards: Cards = { Flight: FlightTripEnComponent, Train: TrainTripEnComponent, Hotel: HotelTripEnComponent };

/** The trips of an order list, each of which opens its order. */
@Component({
  selector: 'app-coming-trips',
  template: `
    <div *appLongList="let trip of trips" [appOrderLink]="trip.OrderId" [orderType]="orderType">
      <ng-container *ngComponentOutlet="cardOf(trip); inputs: { trip }" />
    </div>
  `,
  styles: ':host { display: block; }',
  imports: [LongListDirective, NgComponentOutlet, OrderLinkDirective],
})
export class ComingTripsComponent {
  @Input({ required: true }) trips: readonly OrderTripEntity[] = [];
  @Input({ required: true }) orderType: OrderType = 'Flight';
  @Input() isEnglish = false;

  protected cardOf(trip: OrderTripEntity): Type<unknown> | null {
    // A flight that is being refunded is no trip any more.
    if (trip.Type === 'Flight' && GetVariable(trip, 'IsCustomApplyRefund')) return null;
    return (this.isEnglish ? englishCards : chineseCards)[trip.Type ?? ''] ?? null;
  }
}
