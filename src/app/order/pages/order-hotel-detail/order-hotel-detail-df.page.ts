import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { Pane } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { hotelPanes } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail-df',
  template: `<app-status-frame [page]="this" />`,
  imports: [StatusFrameComponent],
})
export class OrderHotelDetailDfPage extends OrderDetailBase<Pane> {
  protected readonly partsOf = hotelPanes;
}
