import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { Pane } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { flightPanes } from './flight-views';

@Component({
  selector: 'app-order-flight-detail-df',
  template: `<app-status-frame [page]="this" />`,
  imports: [StatusFrameComponent],
})
export class OrderFlightDetailDfPage extends OrderDetailBase<Pane> {
  protected readonly partsOf = flightPanes;
}
