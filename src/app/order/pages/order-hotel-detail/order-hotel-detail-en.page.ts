import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide, ShownOrder } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { hotelDetailTexts } from './hotel-detail.texts';
import { hotelSlides } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail-en',
  template: `<app-slides-frame class="is-english" [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderHotelDetailEnPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = hotelDetailTexts.english;
  protected readonly partsOf = (shown: ShownOrder) => hotelSlides(shown, this.langOpt);
}
