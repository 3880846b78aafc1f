import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { Pane } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { trainPanes } from './train-views';

@Component({
  selector: 'app-order-train-detail-df',
  template: `<app-status-frame [page]="this" />`,
  imports: [StatusFrameComponent],
})
export class OrderTrainDetailDfPage extends OrderDetailBase<Pane> {
  protected readonly partsOf = trainPanes;
}
