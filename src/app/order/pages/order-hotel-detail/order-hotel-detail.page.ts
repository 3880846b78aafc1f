import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { OrderView } from '../../detail/order-view';
import { hotelDetailTexts } from './hotel-detail.texts';
import { hotelSlides } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail',
  template: `<app-slides-frame [order]="order" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderHotelDetailPage {
  protected readonly langOpt = hotelDetailTexts.chinese;
  protected readonly order = new OrderView((shown) => hotelSlides(shown, this.langOpt));
}
