import { Component } from '@angular/core';
import { OrderItemDfComponent } from '../../components/order-card/order-item-df.component';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { HotelTripComponent } from '../../components/trip-card/hotel-trip.component';
import { FlightTripComponent, TrainTripComponent } from '../../components/trip-card/journey-trip.component';
import { LongListDirective } from './long-list.directive';
import { OrderListFrameComponent } from './order-list-frame.component';
import { OrderListBase } from './order-list.base';
import { orderListTexts } from './order-list.texts';

@Component({
  selector: 'app-order-list-df',
  templateUrl: './order-list-df.page.html',
  imports: [
    FlightTripComponent,
    HotelTripComponent,
    LongListDirective,
    OrderItemDfComponent,
    OrderLinkDirective,
    OrderListFrameComponent,
    TrainTripComponent,
  ],
  providers: [{ provide: OrderListBase, useExisting: OrderListDfPage }],
})
export class OrderListDfPage extends OrderListBase {
  readonly langOpt = orderListTexts.chinese;
  protected readonly extraPayWays = [this.tmcService.getQuickexpressPayWay()];
}
