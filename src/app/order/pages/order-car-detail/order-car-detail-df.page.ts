import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { carDetailTexts } from './car-detail.texts';
import { carPanes } from './car-views';

@Component({
  selector: 'app-order-car-detail-df',
  template: `<app-status-frame [order]="order" [heading]="heading" />`,
  imports: [StatusFrameComponent],
})
export class OrderCarDetailDfPage {
  protected readonly heading = carDetailTexts.title;
  protected readonly order = new OrderView(carPanes);
}
