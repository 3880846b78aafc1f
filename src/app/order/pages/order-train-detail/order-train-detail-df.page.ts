import { Component } from '@angular/core';
import { StatusFrameComponent } from '../../detail/components/status-frame.component';
import { OrderView } from '../../detail/order-view';
import { trainDetailTexts } from './train-detail.texts';
import { trainPanes } from './train-views';

@Component({
  selector: 'app-order-train-detail_df',
  template: `<app-status-frame [order]="order" [heading]="heading" />`,
  imports: [StatusFrameComponent],
})
export class OrderTrainDetailDfPage {
  protected readonly heading = trainDetailTexts.chinese.title;
  protected readonly order = new OrderView(trainPanes);
}
