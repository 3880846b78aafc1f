import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide, ShownOrder } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { flightDetailTexts } from './flight-detail.texts';
import { flightSlides } from './flight-views';

@Component({
  selector: 'app-order-flight-detail',
  template: `<app-slides-frame [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderFlightDetailPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = flightDetailTexts.chinese;
  protected readonly partsOf = (shown: ShownOrder) => flightSlides(shown, this.langOpt);
}
