import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { Pane } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { carPanes } from './car-views';

@Component({
  selector: 'app-order-car-detail-df',
  template: `<app-status-frame [page]="this" />`,
  imports: [StatusFrameComponent],
})
export class OrderCarDetailDfPage extends OrderDetailBase<Pane> {
  protected readonly partsOf = carPanes;
}
