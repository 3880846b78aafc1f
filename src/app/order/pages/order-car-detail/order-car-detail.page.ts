import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { OrderView } from '../../detail/order-view';
import { carDetailTexts } from './car-detail.texts';
import { carSlides } from './car-views';

@Component({
  selector: 'app-order-car-detail',
  template: `<app-slides-frame [order]="order" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderCarDetailPage {
  protected readonly langOpt = carDetailTexts;
  protected readonly order = new OrderView(carSlides);
}
