import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { flightDetailTexts } from './flight-detail.texts';
import { flightPanes } from './flight-views';

@Component({
  selector: 'app-order-flight-detail_df',
  template: `<app-status-frame [order]="order" [heading]="heading" />`,
  imports: [StatusFrameComponent],
})
export class OrderFlightDetailDfPage {
  protected readonly heading = flightDetailTexts.chinese.title;
  protected readonly order = new OrderView(flightPanes);
}
