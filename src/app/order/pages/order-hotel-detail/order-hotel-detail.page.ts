import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide, ShownOrder } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { hotelDetailTexts } from './hotel-detail.texts';
import { hotelSlides } from './hotel-views';

@Component({
  selector: 'app-order-hotel-detail',
  template: `<app-slides-frame [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderHotelDetailPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = hotelDetailTexts.chinese;
  protected readonly partsOf = (shown: ShownOrder) => hotelSlides(shown, this.langOpt);
}
