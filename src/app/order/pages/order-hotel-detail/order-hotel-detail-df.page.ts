import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { hotelPanes } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail-df',
  template: `<app-status-frame [order]="order" />`,
  imports: [StatusFrameComponent],
})
export class OrderHotelDetailDfPage {
  protected readonly order = new OrderView(hotelPanes);
}
