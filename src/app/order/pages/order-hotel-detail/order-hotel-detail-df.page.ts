import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { hotelDetailTexts } from './hotel-detail.texts';
import { hotelPanes } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail_df',
  template: `<app-status-frame [order]="order" [heading]="heading" />`,
  imports: [StatusFrameComponent],
})
export class OrderHotelDetailDfPage {
  protected readonly heading = hotelDetailTexts.chinese.title;
  protected readonly order = new OrderView(hotelPanes);
}
