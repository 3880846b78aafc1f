import { Component } from '@angular/core';
import { OrderItemEnComponent } from '../../components/order-card/order-item-en.component';
import { OrderLinkDirective } from '../../components/order-link.directive';
import { HotelTripEnComponent } from '../../components/trip-card/hotel-trip.component';
import { FlightTripEnComponent, TrainTripEnComponent } from '../../components/trip-card/journey-trip.component';
import { LongListDirective } from './long-list.directive';
import { OrderListFrameComponent } from './order-list-frame.component';
import { OrderListBase } from './order-list.base';
import { orderListTexts } from './order-list.texts';

@Component({
  selector: 'app-order-list-en',
  templateUrl: './order-list-en.page.html',
  imports: [
    FlightTripEnComponent,
    HotelTripEnComponent,
    LongListDirective,
    OrderItemEnComponent,
    OrderLinkDirective,
    OrderListFrameComponent,
    TrainTripEnComponent,
  ],
  providers: [{ provide: OrderListBase, useExisting: OrderListEnPage }],
})
export class OrderListEnPage extends OrderListBase {
  readonly langOpt = orderListTexts.english;

  protected override async loadSearchModal() {
    const modals = await import('../../components/search-ticket-modal/search-ticket-modal.component');
    return modals.SearchTicketModalEnComponent;
  }
}
