import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { carPanes } from './car-views';

@Component({
  selector: 'app-order-car-detail-df',
  template: `<app-status-frame [order]="order" />`,
  imports: [StatusFrameComponent],
})
export class OrderCarDetailDfPage {
  protected readonly order = new OrderView(carPanes);
}
