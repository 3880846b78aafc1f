import { Component } from '@angular/core';
import { SlidesFrameComponent } from '../../detail/components/slides-frame.component';
import { DetailSlide, ShownOrder } from '../../detail/detail.models';
import { OrderDetailBase } from '../../detail/order-detail.base';
import { flightDetailTexts } from './flight-detail.texts';
import { flightSlides } from './flight-views';

@Component({
  selector: 'app-order-flight-detail-en',
  template: `<app-slides-frame class="is-english" [page]="this" [heading]="langOpt.title" />`,
  imports: [SlidesFrameComponent],
})
export class OrderFlightDetailEnPage extends OrderDetailBase<DetailSlide> {
  protected readonly langOpt = flightDetailTexts.english;
  protected readonly partsOf = (shown: ShownOrder) => flightSlides(shown, this.langOpt);
}
