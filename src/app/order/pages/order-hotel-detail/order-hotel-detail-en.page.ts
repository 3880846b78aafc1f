import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { OrderView } from '../../detail/order-view';
import { hotelDetailTexts } from './hotel-detail.texts';
import { hotelSlides } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail',
  template: `<app-slides-frame class="is-english" [order]="order" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderHotelDetailEnPage {
  protected readonly langOpt = hotelDetailTexts.english;
  protected readonly order = new OrderView((shown) => hotelSlides(shown, this.langOpt));
}
