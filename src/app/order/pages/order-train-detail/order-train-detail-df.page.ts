import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { trainPanes } from './train-views';

@Component({
  selector: 'app-order-train-detail-df',
  template: `<app-status-frame [order]="order" />`,
  imports: [StatusFrameComponent],
})
export class OrderTrainDetailDfPage {
  protected readonly order = new OrderView(trainPanes);
}
